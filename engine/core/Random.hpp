// The game's random numbers: the same seed gives the same game. Ids and secrets have generators of their own.
#pragma once
#include <cstdint>

class Random {
public:
    static void Seed(uint64_t seed);
    // Seed for a RandomScope around what is only seen or heard, so that no change to art or sound changes how a battle goes.
    static inline uint64_t ofLooks = 0;
    static uint32_t Next();
    static int Below(int end);                      // a whole number from 0 to end - 1
    static float Unit();                            // a number from 0 to 1, both included
    static float Between(float least, float most);  // a number between the two, both included
};
