// A band that bends: lines and trails.
#pragma once
#include <span>

#include "engine/drawing/Renderer.hpp"

struct RibbonPoint {
    Vector2 place;
    float width = 0;
    Color color;
    Vector2 moved = {};  // in the last tick
};

// The sprite lies stretched along it, from its left side at the first point; without one the band has a plain colour.
void DrawRibbon(std::span<const RibbonPoint> points, SpriteRef sprite, const Transform& place, const Look& look,
                const DrawOrder& order);
