#pragma once
#include <vector>

#include "game/core/constants/UnitType.hpp"

// A skill's cooldown, kept while its hero waits.
struct BattleUnitSkillCooldownData {
    double endCooldown = 0;  // end of the cooldown in game time
    int stack = 0;           // number of available charges
};

// The hero who waits while the other one fights.
struct BattleSubUnitData {
    UnitType unitType = UnitType::None;
    float health = 0;                                           // the hero can be switched in while his health is above 0
    std::vector<BattleUnitSkillCooldownData> timeEndCooldowns;  // the cooldown of each skill
    bool canSetStats = false;  // the hero has fought, so his health and cooldowns are restored; otherwise he starts fresh

    bool IsAlive() const { return unitType != UnitType::None && health > 0; }
};
