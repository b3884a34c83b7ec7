// A name that nobody can guess, and that never comes again.
#pragma once
#include <fmt/format.h>

#include <random>
#include <string>

inline std::string RandomId() {
    std::random_device random;  // of the system; the game's own generator can be seeded and predicted
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}
