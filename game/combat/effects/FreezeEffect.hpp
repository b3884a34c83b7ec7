#pragma once
#include "game/combat/effects/StunEffect.hpp"

// Stuns, but nothing moves who is frozen. Whoever flies or jumps is safe from it.
COMPONENT_BASE(FreezeEffect, StunEffect) {
    FIELD(Ref<const IEffect>, explodeEffect);  // the ice breaks

    bool ApplyOnArena() const override { return true; }
    bool CheckCanApply() const override;

    void OnApply(Hook) override;
    void OnRevoke(Hook) override;
    void OnLateUpdate(Hook) override;
};
