#pragma once
#include <vector>

#include "game/core/constants/UnitType.hpp"

// A skill's cooldown, kept while its hero waits.
struct BattleUnitSkillCooldownData {
    double endCooldown = 0;  // end of the cooldown in game time
    int stack = 0;           // number of available charges
};

// The hero of the team who waits at the moment; the other one fights.
struct BattleSubUnitData {
    UnitType unitType = UnitType::None;
    float health = 0;                                           // 0: the hero is dead, and cannot be switched in
    std::vector<BattleUnitSkillCooldownData> timeEndCooldowns;  // the cooldown of each skill
    bool canSetStats = false;  // the hero has fought already: health and cooldowns continue from here

    bool IsAlive() const { return unitType != UnitType::None && health > 0; }
};
