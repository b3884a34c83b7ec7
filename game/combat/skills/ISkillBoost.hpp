#pragma once
#include "game/combat/skills/ISkillActive.hpp"

// An active skill that also stores its full cooldown, without the unit's cooldown reduction.
struct COMPONENT_BASE(ISkillBoost, ISkillActive) {
    float coolDownTime = 0;

    void OnSetData(Hook) override { coolDownTime = GetValue(CustomStatKeyType::cooldown); }
};
