#pragma once
#include "game/combat/skills/ISkillActive.hpp"

// An active skill that also keeps its row's cooldown, without cooldown reduction.
struct COMPONENT_BASE(ISkillBoost, ISkillActive) {
    float coolDownTime = 0;

    void OnSetData(Hook) override { coolDownTime = GetValue(CustomStatKeyType::cooldown); }
};
