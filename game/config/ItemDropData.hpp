#pragma once
#include "engine/core/Type.hpp"

// A number of items that drops with some chance.
struct ItemDropData {
    FIELD(int, quantity);
    FIELD(float, rate);  // percent
};
