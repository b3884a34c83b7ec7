// A line through points.
#pragma once
#include "engine/drawing/Visual.hpp"

struct COMPONENT_BASE(LineRenderer, Visual) {
    FIELD(std::vector<Vector2>, points);
    FIELD(bool, inWorld);  // the points are places in the world, not seen from the object
    FIELD(float, width, 0.1f);
    FIELD(float, endWidth, -1);  // below 0: as wide as the beginning
    FIELD(Color, endColor);      // multiplies the colour towards the end
    FIELD(SpriteRef, sprite);    // lies stretched along the line

    void Draw(const Look& above, const DrawOrder& order) override;
};
