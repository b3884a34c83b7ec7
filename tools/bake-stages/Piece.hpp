// A thing or a strip as it looks at one distance: painted, lit, hazed, ready for the atlas.
#pragma once
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

struct Piece {
    Canvas picture;
    Vector2 foot;          // in its pixels; of a strip at its left end
    float pixelsPerMetre;  // at the size in which it stands there
    bool isLight = false;
};

// `size` is the greatest height in metres in which the stages show the thing.
Piece PaintPiece(const Thing& thing, int variant, const StageLook& look, Plane plane, float size);
Piece PaintPiece(const Strip& strip, const StageLook& look, Plane plane);
