// An id that nobody can guess, and that never repeats.
#pragma once
#include <fmt/format.h>

#include <random>
#include <string>

inline std::string RandomId() {
    std::random_device random;  // the system's generator; the game's own can be seeded and predicted
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}
