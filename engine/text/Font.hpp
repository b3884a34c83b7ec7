// Font files and what they know: which letters they have, how far each reaches, how it looks. Measures are shares of the
// letters' size.
#pragma once
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

class Font {
public:
    // By the name of its file, "Lato-Black": from the folder Fonts of the content, else from the system. A missing one is an
    // error that names its package, and another one takes its place.
    static const Font& Find(const std::string& name);
    // This font, or the first of the others that has the letter.
    const Font& For(char32_t letter) const;
    bool Has(char32_t letter) const;

    struct Glyph {
        unsigned glyph;
        int letter;  // its place in the text
        float x, y;  // its origin, from where the pen stands
        float advance;
    };
    // Joins letters as their script wants it, and appends them in the order of the pen.
    void Shape(const std::u32string& text, size_t from, size_t to, std::vector<Glyph>& glyphs) const;

    // Coverage from 0 to 255, in rows from the top; left and top are those of the first pixel, seen from the glyph's origin.
    struct Picture {
        int width = 0, height = 0, left = 0, top = 0;
        std::vector<unsigned char> pixels;
    };
    Picture Paint(unsigned glyph, float pixels, float outline) const;  // with an outline: the letter and its rim in one

    float capHeight = 0.7f, digitWidth = 0.6f;

private:
    static const Font* Open(const std::string& name, float boldness);
    static const std::vector<const Font*>& OpenFallbacks(float boldness);
    FT_FaceRec_* face = nullptr;
    hb_font_t* shaper = nullptr;
    float boldness = 0;  // thin fonts are thickened where they stand in for a heavy one
    bool isHeavy = false;
};
