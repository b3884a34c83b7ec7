// The description of an atlas, a texture with many sprites: "name.atlas" beside "name.png". The baking tools write both.
#pragma once
#include "engine/core/Math.hpp"

struct SpriteData {
    FIELD(std::string, name);
    FIELD(Rect, area);                  // the sprite's place, in pixels from the texture's upper left corner
    FIELD(Vector2, pivot);              // the sprite's origin, in pixels from the area's upper left corner
    FIELD(std::vector<float>, border);  // borders of a nine-slice: left, top, right, bottom in pixels
};

struct AtlasData {
    FIELD(int, width);
    FIELD(int, height);
    FIELD(float, scale, 1);  // pixels per unit: a metre in the world, a point in the interface
    FIELD(std::vector<SpriteData>, sprites);
};
