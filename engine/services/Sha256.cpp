/*
 * Hashes with OpenSSL and converts bytes to Base64 and back. Decoding takes text with or without
 * padding, but refuses the - and _ that Base64 writes for addresses.
 */
#include "engine/services/Sha256.hpp"

#include <array>

#include <openssl/sha.h>

std::string Sha256(std::string_view text) {
    std::string hash(SHA256_DIGEST_LENGTH, '\0');
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), reinterpret_cast<unsigned char*>(hash.data()));
    return hash;
}

static constexpr char base64Letters[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string Base64(std::string_view bytes, bool forAddresses) {
    // Starts as all padding, so the loop writes letters only: 4 bytes give 8 characters, and the
    // last byte fills two of its four, leaving "==".
    std::string text((bytes.size() + 2) / 3 * 4, '=');
    auto* in = reinterpret_cast<const unsigned char*>(bytes.data());
    char* out = text.data();
    for (size_t rest = bytes.size(); rest > 0; rest -= rest > 3 ? 3 : rest, in += 3, out += 4) {
        // Bytes past the end count as zero and are not read.
        int group = in[0] << 16 | (rest > 1 ? in[1] << 8 : 0) | (rest > 2 ? in[2] : 0);
        out[0] = base64Letters[group >> 18];
        out[1] = base64Letters[group >> 12 & 63];
        if (rest > 1) out[2] = base64Letters[group >> 6 & 63];
        if (rest > 2) out[3] = base64Letters[group & 63];
    }
    if (!forAddresses) return text;
    std::erase(text, '=');
    for (char& letter : text) letter = letter == '+' ? '-' : letter == '/' ? '_' : letter;
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    static constexpr auto values = [] {
        std::array<int, 256> all{};
        all.fill(-1);
        for (int i = 0; i < 64; i++) all[size_t(base64Letters[i])] = i;
        return all;
    }();
    while (text.ends_with('=')) text.remove_suffix(1);
    std::string bytes;
    bytes.reserve(text.size() * 3 / 4);
    uint32_t group = 0;
    int bits = 0;
    for (unsigned char letter : text) {
        if (values[letter] < 0) return std::nullopt;
        // Old bits are never cleared; they shift out at the top, and the cast to char below drops
        // the rest.
        group = group << 6 | uint32_t(values[letter]);
        bits += 6;
        if (bits < 8) continue;
        bits -= 8;
        // For "TW", 19 and 22 make 1238 with 12 bits; shifted right by 4 that is 77, "M". The 4
        // bits left at the end are ignored.
        bytes += char(group >> bits);
    }
    return bytes;
}
