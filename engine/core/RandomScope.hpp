// While it exists, random numbers come from another seed, which each draw advances. Afterwards the game's own sequence continues
// unchanged.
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
