// Rendered letters, on texture pages that all texts share. Letters are rendered when they are first drawn.
#pragma once
#include "engine/core/Math.hpp"

class Font;
class Texture;

class GlyphAtlas {
public:
    struct Entry {
        const Texture* page = nullptr;  // null: nothing to draw, as for a space
        Rect area;                      // on the page
        Vector2 corner;                 // upper left corner relative to the letter's origin, in pixels, y up
    };
    static const Entry& Find(const Font& font, unsigned glyph, int size, float outline);  // size and outline in pixels
    // Incremented when full pages were cleared: results of Find from before are then invalid.
    static int Generation();
};
