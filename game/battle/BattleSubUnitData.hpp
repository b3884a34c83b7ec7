#pragma once
#include <vector>

#include "game/core/constants/UnitType.hpp"

struct BattleUnitSkillCooldownData {
    double endCooldown = 0;  // game time
    int stack = 0;           // charges that are ready
};

// The hero who waits while the other one fights.
struct BattleSubUnitData {
    UnitType unitType = UnitType::None;
    float health = 0;                                           // above 0 he can come in
    std::vector<BattleUnitSkillCooldownData> timeEndCooldowns;  // by skill
    bool canSetStats = false;  // he has fought: health and cooldowns count. Otherwise he comes fresh.

    bool IsAlive() const { return unitType != UnitType::None && health > 0; }
};
