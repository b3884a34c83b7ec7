// While a RandomScope exists, random numbers come from the seed that was passed to it, and each draw advances this seed.
// Afterwards the game's own sequence continues unchanged.
#pragma once
#include <cstdint>

class RandomScope {
public:
    explicit RandomScope(uint64_t& seed);
    ~RandomScope();
    RandomScope(const RandomScope&) = delete;

private:
    uint64_t& seed;
};
