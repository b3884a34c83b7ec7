#pragma once
#include "engine/drawing/Visual.hpp"

// A small bar in the world: what is left, what was just lost, a shield over it, and a gauge below it if one is used.
COMPONENT_BASE(HealthBarView, Visual) {
    FIELD(Vector2, size, 1, 0.13f);  // metres
    FIELD(Color, shieldColor, 0.85f, 0.95f, 1, 1);
    FIELD(Color, lostColor, 1, 0.93f, 0.75f, 1);
    FIELD(Color, powerColor, 1, 0.72f, 0.2f, 1);
    FIELD(Color, frameColor, 0.1f, 0.08f, 0.16f, 0.85f);

    float health = 1, lost = 1, shield = 0, power = -1;  // shares of 1; below 0: none

    HealthBarView() { layer = SortingLayer::Effect; }
    void Draw(const Look& above, const DrawOrder& order) override;
};
