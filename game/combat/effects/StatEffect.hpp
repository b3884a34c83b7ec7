#pragma once
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/core/constants/StatType.hpp"

// Raises or lowers one stat by effectData.value while it runs. The victim's maximum health is the upper limit for every stat,
// not only for health.
struct COMPONENT_BASE(StatEffect, DynamicEffect) {
    FIELD(StatType, statType, StatType::None);

    bool IsBuff() const override { return effectData.isIncrease; }
    bool CheckCanApply() const override { return DynamicEffect::CheckCanApply() && statType != StatType::None; }

    void ApplyAgain();  // call it after the victim's stats were recalculated
    float ValueChange() const { return valueChange; }

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;

private:
    void Change(float value);

    float valueChange = 0;  // the change of the stat, which the end of the effect reverts
};
