#pragma once
#include "game/combat/effects/StunEffect.hpp"

// A stun that also stops the victim's animation. Units in the air are immune.
struct COMPONENT_BASE(FreezeEffect, StunEffect) {
    FIELD(Ref<const IEffect>, explodeEffect);  // shown when the freeze ends

    bool ApplyOnArena() const override { return true; }
    bool CheckCanApply() const override;

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
    void OnLateUpdate(Hook) override;
};
