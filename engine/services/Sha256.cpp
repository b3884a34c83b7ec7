#include "engine/services/Sha256.hpp"

#include <openssl/sha.h>

std::string Sha256(std::string_view text) {
    std::string hash(SHA256_DIGEST_LENGTH, '\0');
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), reinterpret_cast<unsigned char*>(hash.data()));
    return hash;
}

std::string Base64(std::string_view bytes, bool forAddresses) {
    std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", text;
    letters += forAddresses ? "-_" : "+/";
    for (size_t i = 0; i < bytes.size(); i += 3) {
        uint32_t group = 0;
        for (size_t k = 0; k < 3; k++) group = group << 8 | (i + k < bytes.size() ? uint8_t(bytes[i + k]) : 0);
        for (size_t k = 0; k < 4; k++) {
            if (i + k <= bytes.size()) text += letters[group >> (18 - 6 * k) & 63];
            else if (!forAddresses) text += '=';
        }
    }
    return text;
}
