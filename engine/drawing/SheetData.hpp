// A picture that moves: frames of one atlas, as the bakers leave them. "Effects/HitLight.sheet".
#pragma once
#include "engine/core/Math.hpp"

struct SheetData {
    FIELD(std::string, sprites);  // "Effects/Hits/HitLight": the frames add _00, _01 and so on
    FIELD(int, frames, 1);
    FIELD(float, rate, 15);  // frames a second
    FIELD(bool, loop);
    FIELD(bool, light);     // best drawn as light, which is added to what lies behind
    FIELD(Vector2, size);   // metres, whole
    FIELD(Vector2, pivot);  // where its origin lies, in shares of the size from the lower left corner
    double Seconds() const { return frames / double(rate); }
};
