#pragma once
#include "engine/core/Life.hpp"

struct DynamicUnit;

// The state of a passive skill that grows stronger in steps.
struct BattlePassiveSkillData {
    Ref<DynamicUnit> unit;
    int skillId = 0;
    int stack = 0;  // steps by which the skill has grown; 0: it has ended
};
