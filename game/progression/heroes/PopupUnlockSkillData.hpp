/*
 * Tells PopupUnlockSkill which hero learnt which skill; PopupLevelUp fills it.
 */
#pragma once
#include "game/config/ConfigConstants.hpp"

// Payload of PopupUnlockSkill.
struct PopupUnlockSkillData {
    UnitType unitType = ConfigConstants::FirstHero;
    int skillID = 0;
};
