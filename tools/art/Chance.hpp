// Repeatable random numbers: the same seed gives the same picture on every machine.
#pragma once
#include <cmath>
#include <cstdint>

class Chance {
public:
    explicit Chance(uint32_t seed) : state(Hash(seed + 1)) {}
    double Unit() { return Share(state = Hash(state + 0x9e3779b9u)); }
    double Between(double least, double most) { return least + (most - least) * Unit(); }
    double Around(double middle, double spread) { return middle * Between(1 - spread, 1 + spread); }
    int Below(int end) { return int(Unit() * end); }
    bool Is(double share) { return Unit() < share; }
    double Side() { return Is(.5) ? 1 : -1; }

    static uint32_t Hash(uint32_t value) {
        value = (value ^ value >> 16) * 0x7feb352du;
        value = (value ^ value >> 15) * 0x846ca68bu;
        return value ^ value >> 16;
    }
    static double Share(uint32_t hash) { return (hash >> 8) / 16777216.; }

private:
    uint32_t state;
};

// Smooth noise from 0 to 1, with a new value at each whole number. The values repeat after `period` numbers.
inline double Noise(double x, int seed, int period = 1 << 20) {
    double whole = std::floor(x), share = x - whole;
    auto value = [&](int at) {
        return Chance::Share(
            Chance::Hash(uint32_t((at % period + period) % period) * 0x9e3779b1u + uint32_t(seed) * 0x85ebca77u));
    };
    share = share * share * (3 - 2 * share);
    return value(int(whole)) * (1 - share) + value(int(whole) + 1) * share;
}
inline double Noise(double x, double y, int seed, int period = 1 << 20) {
    double whole = std::floor(y), share = y - whole;
    share = share * share * (3 - 2 * share);
    auto row = [&](int at) { return Noise(x, seed + int(Chance::Hash(uint32_t(at)) & 0xffffff), period); };
    return row(int(whole)) * (1 - share) + row(int(whole) + 1) * share;
}
// A sum of several octaves of Noise, each finer and weaker than the one before.
inline double Fractal(double x, int seed, int period = 1 << 20, int octaves = 5) {
    double sum = 0, weight = .5, total = 0;
    for (int i = 0; i < octaves; i++, x *= 2, period *= 2, weight *= .5) {
        sum += weight * Noise(x, seed + i, period);
        total += weight;
    }
    return sum / total;
}
inline double Fractal(double x, double y, int seed, int period = 1 << 20, int octaves = 4) {
    double sum = 0, weight = .5, total = 0;
    for (int i = 0; i < octaves; i++, x *= 2, y *= 2, period *= 2, weight *= .5) {
        sum += weight * Noise(x, y, seed + i, period);
        total += weight;
    }
    return sum / total;
}
