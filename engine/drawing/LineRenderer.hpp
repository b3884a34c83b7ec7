// Draws a line through points.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(LineRenderer, Visual) {
    FIELD(std::vector<Vector2>, points);
    FIELD(bool, inWorld);  // points are world positions; otherwise relative to the object
    FIELD(float, width, 0.1f);
    FIELD(float, endWidth, -1);  // negative: the same as `width`
    FIELD(Color, endColor);      // factor for the colour at the end of the line
    FIELD(SpriteRef, sprite);    // stretched along the line

    void Draw(const Look& above, const DrawOrder& order) override;
};
