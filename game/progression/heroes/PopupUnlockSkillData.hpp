#pragma once
#include "game/core/UnitType.hpp"

struct PopupUnlockSkillData {
    UnitType unitType = UnitType::Zedivi;
    int skillID = 0;
};
