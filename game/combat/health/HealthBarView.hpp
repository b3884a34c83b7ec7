#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/ui/Image.hpp"

// Draws a health bar in the world: health, recently lost health, a shield on top, and an optional gauge below.
struct COMPONENT_BASE(HealthBarView, Visual) {
    FIELD(float, scale, 0.011f);   // metres for each point of `size`
    FIELD(Vector2, size, 96, 16);  // width and height in points
    FIELD(float, rim, 2.5f);
    FIELD(SpriteRef, track);
    FIELD(SpriteRef, healthFill);
    FIELD(SpriteRef, lostFill);
    FIELD(SpriteRef, shieldFill);
    FIELD(SpriteRef, powerFill);

    float health = 1, lost = 1, shield = 0, power = 0;  // fractions of the width
    bool showsPower = false;

    HealthBarView() { layer = SortingLayer::Effect; }
    void Draw(const Look& above, const DrawOrder& order) override;

private:
    SpritePart powerPart, healthPart, lostPart, shieldPart;
};
