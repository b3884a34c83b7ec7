#pragma once
#include "game/combat/effects/IEffect.hpp"

// A status effect: follows its victim and ends with the victim's death. A running copy of the same template refuses it when
// that has more time left, and is replaced by it otherwise.
//     struct COMPONENT(SilentEffect, DynamicEffect) {
//         bool IsBuff() const override { return false; }
//         void OnApply(Hook) override { Victim()->SetStatus(StatusType::Silent, true); }
//         void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Silent, false); }
//     };
struct COMPONENT_BASE(DynamicEffect, IEffect) {
    FIELD(bool, isStack);  // copies neither refuse nor replace each other

    void Init() final;
    virtual bool CheckCanApply() const;  // overrides add their conditions to the base's

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    void HandleOnEffectCheck(DynamicUnit& unit, DynamicEffect& effect);
    void HandleOnEffectAdded(DynamicUnit& unit, DynamicEffect& effect);
};
