#include "game/combat/DynamicEffect.hpp"
#include "game/combat/DynamicUnit.hpp"

// Holds the feet. Nothing to hold is in the air.
COMPONENT(RootedEffect, DynamicEffect) {
    FIELD(float, sizeWeighty, 2);  // of the roots that heavy units need

    bool IsBuff() const override { return false; }
    bool IsHardControl() const override { return true; }
    bool CheckCanApply() const override { return DynamicEffect::CheckCanApply() && effectData.victim->isGrounded; }

    void OnApply(Hook) override {
        DynamicUnit& victim = *effectData.victim;
        victim.SetStatus(StatusType::Rooted, true);
        victim.CancelAttack(true);
        if (victim.isWeighty) Object().SetLocalScale(Object().LocalScale() * sizeWeighty);
    }
    void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Rooted, false); }
};
