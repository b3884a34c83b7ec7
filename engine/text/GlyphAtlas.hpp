// Pictures of letters, painted when they are first drawn, on pages that all texts share.
#pragma once
#include "engine/core/Math.hpp"

class Font;
class Texture;

class GlyphAtlas {
public:
    struct Entry {
        const Texture* page = nullptr;  // none: nothing to see, as of a space
        Rect area;                      // on the page
        Vector2 corner;                 // the upper left one, seen from the letter's origin, in pixels, y upwards
    };
    static const Entry& Find(const Font& font, unsigned glyph, int size, float outline);  // both in pixels
    // Grows when the pages were full and begun anew: pictures found before are gone.
    static int Generation();
};
