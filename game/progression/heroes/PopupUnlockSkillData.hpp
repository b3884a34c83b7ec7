#pragma once
#include "game/core/constants/UnitType.hpp"

// Payload of PopupUnlockSkill.
struct PopupUnlockSkillData {
    UnitType unitType = UnitType::Zedivi;
    int skillID = 0;
};
