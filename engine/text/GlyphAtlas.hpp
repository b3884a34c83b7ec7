// Rendered letters, on texture pages that all texts share. Letters are rendered when they are first drawn. A screen can have
// hundreds of new letters, so rendering them is spread over several frames.
#pragma once
#include "engine/core/Math.hpp"

class Font;
class Texture;

class GlyphAtlas {
public:
    struct Entry {
        const Texture* page = nullptr;  // null: nothing to draw, as for a space
        Rect area;                      // the letter's place on the page
        Vector2 corner;                 // upper left corner relative to the letter's origin, in pixels, y up
    };
    // Size and outline are in pixels. Null if the letter has to wait for the next frame.
    static const Entry* Find(const Font& font, unsigned glyph, int size, float outline);
    // Incremented when a page was replaced: results of Find from before are then invalid.
    static int Generation();
};
