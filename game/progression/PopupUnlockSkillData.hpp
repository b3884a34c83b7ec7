/*
 * Pairs a unit type with the id of one skill.
 */
#pragma once
#include "game/combat/UnitType.hpp"

struct PopupUnlockSkillData {
    UnitType unitType = UnitType::Zedivi;
    int skillID = 0;
};
