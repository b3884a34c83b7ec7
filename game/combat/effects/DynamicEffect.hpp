#pragma once
#include "game/combat/effects/IEffect.hpp"

// A status effect: follows its victim, and ends when the victim dies. If the victim already has an effect from the same template,
// the one with more time left stays.
//     struct COMPONENT(SilentEffect, DynamicEffect) {
//         bool IsBuff() const override { return false; }
//         void OnApply(Hook) override { Victim()->SetStatus(StatusType::Silent, true); }
//         void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Silent, false); }
//     };
struct COMPONENT_BASE(DynamicEffect, IEffect) {
    FIELD(bool, isStack);  // several copies can run at once

    void Init() final;
    virtual bool CheckCanApply() const;  // whether the effect can start; overrides add conditions

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    void HandleOnEffectCheck(DynamicUnit& unit, DynamicEffect& effect);
    void HandleOnEffectAdded(DynamicUnit& unit, DynamicEffect& effect);
};
