#pragma once
#include "engine/core/Life.hpp"

struct DynamicUnit;

// A passive skill that grows stronger by steps.
struct BattlePassiveSkillData {
    Ref<DynamicUnit> unit;
    int skillId = 0;
    int stack = 0;  // 0: it has ended
};
