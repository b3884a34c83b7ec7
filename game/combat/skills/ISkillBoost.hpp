#pragma once
#include "game/combat/skills/ISkillActive.hpp"

// An active skill that also stores the cooldown of its row, which cooldown reduction does not change.
struct COMPONENT_BASE(ISkillBoost, ISkillActive) {
    float coolDownTime = 0;

    void OnSetData(Hook) override { coolDownTime = GetValue(CustomStatKeyType::cooldown); }
};
