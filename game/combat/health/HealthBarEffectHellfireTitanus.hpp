#pragma once
#include "game/combat/health/HealthBarEffect.hpp"

// A health bar with a power gauge below it. It never hides by itself; the enemy shows and hides it.
struct COMPONENT_BASE(HealthBarEffectHellfireTitanus, HealthBarEffect) {
    void SetPower(float fraction) { bar->power = fraction; }
    void SetActivePower(bool isActive);

protected:
    bool CanAutoHide() const override { return false; }
};
