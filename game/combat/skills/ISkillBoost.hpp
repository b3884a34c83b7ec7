#pragma once
#include "game/combat/skills/ISkillActive.hpp"

// An active skill that keeps the cooldown of its row apart, untouched by cooldown reduction.
struct COMPONENT_BASE(ISkillBoost, ISkillActive) {
    float coolDownTime = 0;

    void OnSetData(Hook) override { coolDownTime = GetValue(CustomStatKeyType::cooldown); }
};
