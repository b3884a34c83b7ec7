#pragma once
#include "engine/skeleton/Skeleton.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/health/HealthBarView.hpp"
#include "game/core/constants/StatType.hpp"

// The bar above an ordinary unit. It appears when health or shield changes, and hides after a while.
struct COMPONENT_BASE(HealthBarEffect, DynamicEffect) {
    FIELD(float, timeFadeFore, 0.3f);   // seconds in which health and shield reach their new value
    FIELD(float, timeDelayBack, 0.5f);  // seconds until the bar of lost health begins to shrink
    FIELD(float, timeFadeBack, 0.5f);   // seconds in which the bar of lost health shrinks to the new value
    FIELD(float, timeDelayHide, 3);
    FIELD(Vector2, positionOffset, 0, 0.05f);  // distance from the top of the unit's capsule
    FIELD(SpriteRef, allyFill);
    PART(HealthBarView, bar);

    void UpdateHealthBar(float health, float maxHealth);
    void UpdateShieldBar(float shield, float maxHealth);

    void UpdatePosition() override;
    void OnApply(Hook) override;

protected:
    virtual bool CanAutoHide() const { return true; }

private:
    void HandleOnStatChange(DynamicUnit& unit, StatType type, float from, float to);
    void HandleOnVisibleChange(DynamicUnit& unit, bool isVisible);
    void Show();
    void AutoHide() { bar->SetEnabled(false); }
    float Feet() const;

    BoneName ground = "ground";
};
