#pragma once
#include "game/items/CustomStatKeyType.hpp"

// One line of the notice about a hero's changed stats.
struct NotiChangeStatData {
    CustomStatKeyType key;
    float value;  // for a percentage, 0.05 means 5 %
    bool isPercent;
};
