#pragma once
#include "game/core/constants/UnitType.hpp"

struct PopupUnlockSkillData {
    UnitType unitType = UnitType::Zedivi;
    int skillID = 0;
};
