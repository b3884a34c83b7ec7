/*
 * Draws numbers by advancing one shared 64-bit state by a fixed step and mixing the result; ranges
 * and fractions are derived from that draw. RandomScope swaps this state with the caller's seed
 * and back, so nested scopes must end in reverse order.
 */
#include "engine/core/Random.hpp"

#include <utility>

#include "engine/core/RandomScope.hpp"

static uint64_t state = 0x9E3779B97F4A7C15;

void Random::Seed(uint64_t seed) { state = ofLooks = seed; }

uint32_t Random::Next() {
    uint64_t mixed = state += 0x9E3779B97F4A7C15;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return uint32_t((mixed ^ mixed >> 31) >> 32);
}

int Random::Below(int end) { return end > 0 ? int(uint64_t(Next()) * uint64_t(end) >> 32) : 0; }
float Random::Unit() { return float(double(Next()) / 4294967295.0); }
float Random::Between(float least, float most) { return least + (most - least) * Unit(); }

RandomScope::RandomScope(uint64_t& seed) : seed(seed) { std::swap(state, seed); }
RandomScope::~RandomScope() { std::swap(state, seed); }
