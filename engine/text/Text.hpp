// Text layout and drawing: several scripts, outline and shadow, line breaks, coloured parts.
#pragma once
#include <functional>

#include "engine/drawing/Renderer.hpp"

class Font;
char32_t NextLetter(std::string_view text, size_t& at);  // decodes UTF-8, and moves `at` to the next letter

ENUM(TextAlign, Left, Center, Right)
ENUM(TextFit, None, Wrap, Shrink, WrapAndShrink)  // what to do with a text that is larger than its room

struct TextStyle {
    FIELD(std::string, font, "Lato-Black");
    FIELD(float, size, 24);  // in points, or in metres in the world
    FIELD(Color, color, 1.f, 0.98f, 0.94f, 1.f);
    FIELD(float, shine);  // 0 to 1: strength of the gradient from light at the top to dark at the bottom
    FIELD(Color, outlineColor, 0.09f, 0.05f, 0.17f, 1.f);
    FIELD(float, outline);   // width of the outline
    FIELD(Vector2, shadow);  // offset of the shadow, which has the shape of the outline
    FIELD(float, lineHeight, 1.2f);
    FIELD(bool, hasEqualDigits);  // all digits are equally wide, so that countdowns do not change their width
};

// A text that is laid out once and drawn often.
class TextLayout {
public:
    // "<color=#ffcc00>gold</color>" colours a part; the closing tag is optional, and colours can have names. For text typed by
    // players, disable the markup. A width or height of 0 means no limit.
    void Set(std::string_view text, const TextStyle& style, Vector2 room = {}, TextAlign align = TextAlign::Left,
             TextFit fit = TextFit::None, bool readsMarkup = true);
    void SetColor(Color color);          // sets the colour of all parts without one of their own
    bool SuitsRoom(Vector2 room) const;  // whether the layout would be the same in that room
    Vector2 Size() const { return size; }
    int Length() const { return length; }  // number of letters, including spaces; for texts that are typed out
    float PenAt(int letter) const;  // distance of a letter from the left, in a text with a single line; Length() gives the end
    // The origin is the text's lower left corner.
    void Draw(const Transform& place, const Look& look, const DrawOrder& order, int visibleLetters = -1) const;

    static std::map<std::string, Color, std::less<>> colorNames;  // by what stands behind "<color="

private:
    struct Letter {
        const Font* font;
        unsigned glyph;
        int index;         // index of the letter in the text
        int color;         // index in `colors`
        Vector2 position;  // origin of the letter on the base line
        float advance;
    };
    struct Run {  // letters on the same texture page
        const Texture* texture;
        std::vector<Vertex> corners;  // four for each letter
        std::vector<int> letterOf;    // for each letter, its index in the text
    };
    void Paint(float density) const;

    std::vector<Letter> letters;
    std::vector<Color> colors;  // the first is the style's colour
    Color outlineColor;
    Vector2 shadow, size, limit;
    float letterSize = 0, outline = 0, shine = 0;
    int length = 0;
    bool isFitted = false;          // whether the text was wrapped or shrunk
    mutable std::vector<Run> runs;  // created when first drawn
    mutable float paintedAt = 0;    // density for which `runs` was made, in pixels per unit
    mutable int pages = 0;          // generation of the atlas for which `runs` was made
};
