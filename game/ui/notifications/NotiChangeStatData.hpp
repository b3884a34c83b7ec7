#pragma once
#include "game/items/CustomStatKeyType.hpp"

// A line of the notice that tells how a hero's stats change.
struct NotiChangeStatData {
    CustomStatKeyType key;
    float value;  // 0.05 for 5 %
    bool isPercent;
};
