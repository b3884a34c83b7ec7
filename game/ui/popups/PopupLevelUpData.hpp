// A hero who has gained levels. Levels count from 0.
#pragma once
#include "game/core/constants/UnitType.hpp"

struct PopupLevelUpData {
    UnitType unitType;
    int levelOld, levelCurrent;
    bool operator==(const PopupLevelUpData&) const = default;
};
