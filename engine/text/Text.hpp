// Words as pictures: several scripts, outline and shadow, wrapping, coloured parts.
#pragma once
#include <functional>

#include "engine/drawing/Renderer.hpp"

class Font;
char32_t NextLetter(std::string_view text, size_t& at);  // of UTF-8; moves on behind it

ENUM(TextAlign, Left, Center, Right)
ENUM(TextFit, None, Wrap, Shrink, WrapAndShrink)  // what happens to a text that is larger than its place

struct TextStyle {
    FIELD(std::string, font, "Lato-Black");
    FIELD(float, size, 24);  // points, or metres in the world
    FIELD(Color, color, 1.f, 0.98f, 0.94f, 1.f);
    FIELD(float, shine);  // from 0 to 1: letters lighter at the top and darker at the foot
    FIELD(Color, outlineColor, 0.09f, 0.05f, 0.17f, 1.f);
    FIELD(float, outline);   // its width
    FIELD(Vector2, shadow);  // where a second outline lies below the first
    FIELD(float, lineHeight, 1.2f);
    FIELD(bool, hasEqualDigits);  // count-downs stand still
};

// A text laid out once and drawn often.
class TextLayout {
public:
    // "<color=#ffcc00>gold</color>" colours a part, also one that is never closed; colours may have names. Texts that players
    // typed are shown as they stand. Width and height 0: no limit. Lines are aligned with each other.
    void Set(std::string_view text, const TextStyle& style, Vector2 room = {}, TextAlign align = TextAlign::Left,
             TextFit fit = TextFit::None, bool readsMarkup = true);
    void SetColor(Color color);          // of what the markup does not colour
    bool SuitsRoom(Vector2 room) const;  // set for it the text would look the same
    Vector2 Size() const { return size; }
    int Length() const { return length; }  // letters, spaces included, for texts that type themselves out
    float PenAt(int letter) const;         // how far from the left the letter of a single line begins; Length() is its end
    // The place's origin is the text's lower left corner.
    void Draw(const Transform& place, const Look& look, const DrawOrder& order, int visibleLetters = -1) const;

    static std::map<std::string, Color, std::less<>> colorNames;  // in lower case

private:
    struct Letter {
        const Font* font;
        unsigned glyph;
        int index;         // its place in the text
        int color;         // which of the colours
        Vector2 position;  // of its origin on the base line
        float advance;
    };
    struct Run {  // pictures of letters that lie on the same page
        const Texture* texture;
        std::vector<Vertex> corners;  // four each
        std::vector<int> letterOf;    // the place of its letter in the text
    };
    void Paint(float density) const;

    std::vector<Letter> letters;
    std::vector<Color> colors;  // the first is that of the style
    Color outlineColor;
    Vector2 shadow, size, limit;
    float letterSize = 0, outline = 0, shine = 0;
    int length = 0;
    bool isFitted = false;          // wrapped or shrunk
    mutable std::vector<Run> runs;  // painted when first drawn
    mutable float paintedAt = 0;    // pixels for a unit
    mutable int pages = 0;          // of which generation
};
