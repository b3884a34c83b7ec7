// Font files: which letters they contain, how wide these are, and how they look. Measures are relative to the font size.
#pragma once
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

class Font {
public:
    // Finds a font by file name, such as "Lato-Black": in the content folder Fonts, else in the system. If it is missing, the
    // error names the package to install, and another font is used.
    static const Font& Find(std::string_view name);
    // Returns this font if it contains the letter, else the first other font that does.
    const Font& For(char32_t letter) const;
    bool Has(char32_t letter) const;

    struct Glyph {
        unsigned glyph;
        int letter;  // index of the letter in the text
        float x, y;  // the glyph's origin, relative to the pen
        float advance;
    };
    // Shapes a range of the text according to its script, and appends the glyphs in visual order.
    void Shape(const std::u32string& text, size_t from, size_t to, std::vector<Glyph>& glyphs) const;

    // The picture of a glyph. Pixels have an opacity from 0 to 255, row by row from the top. left and top are the position of
    // the first pixel, relative to the glyph's origin.
    struct Picture {
        int width = 0, height = 0, left = 0, top = 0;
        std::vector<unsigned char> pixels;
    };
    // `pixels` is the font size. With an outline, the letter and its outline are drawn as one shape.
    Picture Paint(unsigned glyph, float pixels, float outline) const;

    float capHeight = 0.7f, digitWidth = 0.6f;

private:
    static const Font* Open(const std::string& name, float boldness);
    static const Font* GetFallback(size_t number, bool isHeavy);  // null if it is not installed
    FT_FaceRec_* face = nullptr;
    hb_font_t* shaper = nullptr;
    float boldness = 0;  // how much the letters are thickened, if this font replaces a heavy one
    bool isHeavy = false;
};
