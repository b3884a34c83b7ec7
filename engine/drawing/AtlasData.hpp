// One texture with many pictures, as the bakers leave it: "name.png" beside "name.atlas".
#pragma once
#include "engine/core/Math.hpp"

struct SpriteData {
    FIELD(std::string, name);
    FIELD(Rect, area);                  // in pixels of the texture, from its upper left corner
    FIELD(Vector2, pivot);              // the picture's own origin, in pixels from the area's upper left corner
    FIELD(std::vector<float>, border);  // of a nine-slice: left, top, right, bottom in pixels
};

struct AtlasData {
    FIELD(int, width);
    FIELD(int, height);
    FIELD(float, scale, 1);  // pixels of the texture for a unit of length: a metre in the world, a point in the interface
    FIELD(std::vector<SpriteData>, sprites);
};
