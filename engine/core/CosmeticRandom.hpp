#pragma once
#include "engine/core/Random.hpp"
#include "engine/core/RandomScope.hpp"

// Random numbers for what is only seen or heard. They leave the series of the game's rules as it is, so that no effect, sound or
// window size changes how a battle goes.
class CosmeticRandom {
public:
    static uint32_t Next() {
        RandomScope looks(Random::ofLooks);
        return Random::Next();
    }
    static int Below(int end) {
        RandomScope looks(Random::ofLooks);
        return Random::Below(end);
    }
    static float Unit() { return Between(0, 1); }
    static float Between(float least, float most) {
        RandomScope looks(Random::ofLooks);
        return Random::Between(least, most);
    }
};
