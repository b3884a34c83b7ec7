// Inside it chance follows another seed, which is moved on with each draw. Afterwards the game's own sequence goes on as if
// nothing had been drawn.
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
