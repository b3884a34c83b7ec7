/*
 * A debuff that counts as hard control; its hooks switch the victim's stun on and off.
 */
#pragma once
#include "game/combat/effects/DynamicEffect.hpp"

// The victim cannot act.
struct COMPONENT_BASE(StunEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
    bool IsHardControl() const override { return true; }

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
};
