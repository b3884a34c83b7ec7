#pragma once
#include "game/combat/animation/HealthBarView.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/core/StatType.hpp"

// Floats above an ordinary unit for a while after its health or shield has changed.
COMPONENT_BASE(HealthBarEffect, DynamicEffect) {
    FIELD(float, timeFadeFore, 0.3f);   // of the change
    FIELD(float, timeDelayBack, 0.5f);  // then what was lost
    FIELD(float, timeFadeBack, 0.5f);   // goes too
    FIELD(float, timeDelayHide, 3);
    FIELD(Vector2, positionOffset, 0, 0.3f);  // from its top
    FIELD(Color, allyColor, 0.35f, 0.85f, 0.4f, 1);
    PART(HealthBarView, bar);

    void SetPower(float share);  // a gauge that bosses fill; it stays as long as it is used
    void SetActivePower(bool isActive);

    void UpdatePosition() override;
    void OnApply(Hook) override;

private:
    void HandleOnStatChange(DynamicUnit & unit, StatType type, float from, float to);
    void Show();
    void Hide() { bar->SetEnabled(false); }
};
