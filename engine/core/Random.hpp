// The game's random numbers: the same seed gives the same game. Ids and secrets have generators of their own.
#pragma once
#include <cstdint>
#include <utility>

template <class Series> class RandomSeries {
public:
    static uint32_t Next() {
        uint64_t mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return uint32_t((mixed ^ mixed >> 31) >> 32);
    }
    // A whole number from 0 to end - 1.
    static int Below(int end) { return end > 0 ? int(uint64_t(Next()) * uint64_t(end) >> 32) : 0; }
    // A number from 0 to 1, or between the two given ones; all ends are included.
    static float Unit() { return float(double(Next()) / 4294967295.0); }
    static float Between(float least, float most) { return least + (most - least) * Unit(); }

protected:
    static inline uint64_t state = 0x9E3779B97F4A7C15;
};

// For what is only seen or heard. It has a series of its own, so that no effect, sound or window size changes how a battle goes.
class CosmeticRandom : public RandomSeries<CosmeticRandom> {
    friend class Random;
};

class Random : public RandomSeries<Random> {
public:
    static void Seed(uint64_t seed) { state = CosmeticRandom::state = seed; }

    // While a Scope exists, Random draws from the seed that was passed to it, and each draw advances this seed. Afterwards the
    // game's own series continues unchanged.
    class Scope {
    public:
        explicit Scope(uint64_t& seed) : seed(seed) { std::swap(state, seed); }
        ~Scope() { std::swap(state, seed); }
        Scope(const Scope&) = delete;

    private:
        uint64_t& seed;
    };
};
