// The description of an animated sprite, whose frames are in one atlas. The baking tools write it: "Effects/HitLight.sheet".
#pragma once
#include "engine/core/Math.hpp"

struct SheetData {
    FIELD(std::string, sprites);  // path without the numbers _00, _01 and so on: "Effects/Hits/HitLight"
    FIELD(int, frames, 1);
    FIELD(float, rate, 15);  // frames a second
    FIELD(bool, loop);
    FIELD(bool, light);     // draws the animation with additive blending
    FIELD(Vector2, size);   // size in metres
    FIELD(Vector2, pivot);  // the origin, as a fraction of the size from the lower left corner
    double Seconds() const { return frames / double(rate); }
};
