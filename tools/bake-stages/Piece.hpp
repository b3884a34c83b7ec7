// Paints a thing or a strip for one plane of a stage, with light and haze, ready for the atlas.
#pragma once
#include "tools/bake-stages/Strip.hpp"
#include "tools/bake-stages/Thing.hpp"

struct Piece {
    Canvas picture;
    Vector2 foot;          // position of the foot in the picture, in pixels; of a strip, its left end
    float pixelsPerMetre;  // resolution of the picture at its size in the stage
    bool isLight = false;  // drawn with additive blending
};

// `size` is the thing's largest height in any stage, in metres.
Piece PaintPiece(const Thing& thing, int variant, const StageLook& look, Plane plane, float size);
Piece PaintPiece(const Strip& strip, const StageLook& look, Plane plane);
