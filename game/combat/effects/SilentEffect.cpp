/*
 * Sets the silent status when it starts, passing the duration to the unit as well, and clears the
 * status when it ends.
 */
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The victim cannot use skills.
struct COMPONENT(SilentEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }

    void OnApply(Hook) override {
        effectData.victim->SetStatus(StatusType::Silent, true);
        effectData.victim->SetSilent(true, effectData.duration);
    }
    void OnRevoke(Hook) override { effectData.victim->SetStatus(StatusType::Silent, false); }
};
