#pragma once
#include "engine/core/Type.hpp"

// So many of something, by chance.
struct ItemDropData {
    FIELD(int, quantity);
    FIELD(float, rate);  // percent
};
