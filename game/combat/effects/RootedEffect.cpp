#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The victim cannot walk, dash or leave the ground. Units in the air are immune.
struct COMPONENT(RootedEffect, DynamicEffect) {
    FIELD(Ref<SceneObject>, rootPrb);     // the visible roots, hidden in the template
    FIELD(Ref<SceneObject>, rootPrbBig);  // the visible roots for heavy units

    bool IsBuff() const override { return false; }
    bool IsHardControl() const override { return true; }
    bool CheckCanApply() const override { return DynamicEffect::CheckCanApply() && effectData.victim->isGrounded; }

    void OnApply(Hook) override {
        DynamicUnit& victim = *effectData.victim;
        victim.SetStatus(StatusType::Rooted, true);
        victim.CancelAttack(true);
        if (Ref<SceneObject> root = victim.isWeighty ? rootPrbBig : rootPrb) root->SetActive(true);
    }
    void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Rooted, false); }
};
