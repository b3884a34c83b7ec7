#pragma once
#include "engine/core/Type.hpp"

// An item that drops with a given chance.
struct ItemDropData {
    FIELD(int, quantity);
    FIELD(float, rate);  // chance in percent
};
