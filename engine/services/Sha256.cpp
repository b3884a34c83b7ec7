#include "engine/services/Sha256.hpp"

#include <bit>

// The constants are the first bits of the fractions of the square and cube roots of the first primes.
static uint32_t Fraction(long double root) { return uint32_t((root - std::floor(root)) * 4294967296.0L); }

std::string Sha256(std::string_view text) {
    uint32_t state[8], constants[64];
    for (int found = 0, number = 2; found < 64; number++) {
        bool isPrime = true;
        for (int i = 2; i * i <= number; i++) isPrime &= number % i != 0;
        if (!isPrime) continue;
        if (found < 8) state[found] = Fraction(std::sqrt((long double)number));
        constants[found++] = Fraction(std::cbrt((long double)number));
    }
    std::string padded(text);
    padded += char(0x80);
    padded.resize((padded.size() + 8 + 63) / 64 * 64);
    for (size_t i = 0; i < 8; i++) padded[padded.size() - 1 - i] = char(text.size() * 8 >> (i * 8));

    for (size_t block = 0; block < padded.size(); block += 64) {
        uint32_t words[64], v[8];
        for (size_t i = 0; i < 16; i++) {
            words[i] = 0;
            for (size_t k = 0; k < 4; k++) words[i] = words[i] << 8 | uint8_t(padded[block + i * 4 + k]);
        }
        for (int i = 16; i < 64; i++) {
            uint32_t a = words[i - 15], b = words[i - 2];
            words[i] = words[i - 16] + words[i - 7] + (std::rotr(a, 7) ^ std::rotr(a, 18) ^ a >> 3) +
                (std::rotr(b, 17) ^ std::rotr(b, 19) ^ b >> 10);
        }
        std::copy_n(state, 8, v);
        for (int i = 0; i < 64; i++) {
            uint32_t a = v[0], e = v[4];
            uint32_t first = v[7] + (std::rotr(e, 6) ^ std::rotr(e, 11) ^ std::rotr(e, 25)) + ((e & v[5]) ^ (~e & v[6])) +
                constants[i] + words[i];
            uint32_t second = (std::rotr(a, 2) ^ std::rotr(a, 13) ^ std::rotr(a, 22)) + ((a & v[1]) ^ (a & v[2]) ^ (v[1] & v[2]));
            std::copy_backward(v, v + 7, v + 8);
            v[4] += first;
            v[0] = first + second;
        }
        for (int i = 0; i < 8; i++) state[i] += v[i];
    }
    std::string hash;
    for (uint32_t word : state)
        for (int shift = 24; shift >= 0; shift -= 8) hash += char(word >> shift);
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
