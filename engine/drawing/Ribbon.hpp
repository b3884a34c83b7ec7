// A band along a curve, for lines and trails.
#pragma once
#include <span>

#include "engine/drawing/Renderer.hpp"

struct RibbonPoint {
    Vector2 place;
    float width = 0;
    Color color;
    Vector2 moved = {};  // movement in the last tick
};

// The sprite is stretched along the ribbon, beginning with its left side; without one the ribbon has a plain colour.
void DrawRibbon(std::span<const RibbonPoint> points, SpriteRef sprite, const Transform& place, const Look& look,
                const DrawOrder& order);
