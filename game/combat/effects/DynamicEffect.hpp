#pragma once
#include "game/combat/effects/IEffect.hpp"

// A status effect. The victim and all that runs on it may refuse it; a longer one of the same template does, a shorter one is
// replaced. It follows its victim and ends with it.
//     COMPONENT(SilentEffect, DynamicEffect) {
//         bool IsBuff() const override { return false; }
//         void OnApply(Hook) override { Victim()->SetStatus(StatusType::Silent, true); }
//         void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Silent, false); }
//     };
COMPONENT_BASE(DynamicEffect, IEffect) {
    FIELD(bool, isStack);  // copies neither refuse nor replace each other

    void Init() final;
    virtual bool CheckCanApply() const;  // subclasses add their conditions to those of their base

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    void HandleOnEffectCheck(DynamicUnit & unit, DynamicEffect & effect);
    void HandleOnEffectAdded(DynamicUnit & unit, DynamicEffect & effect);
};
