// Words as pictures: several scripts, outline and shadow, wrapping, coloured parts.
#pragma once
#include "engine/drawing/Renderer.hpp"

ENUM(TextAlign, Left, Center, Right)
ENUM(TextFit, None, Wrap, Shrink, WrapAndShrink)  // what happens to a text that is wider than its place

struct TextStyle {
    FIELD(std::string, font, "Lato-Black");
    FIELD(float, size, 24);  // points, or metres in the world
    FIELD(Color, color);
    FIELD(Color, outlineColor, 0.13f, 0.08f, 0.2f, 1.f);
    FIELD(float, outline);  // its width
    FIELD(Vector2, shadow);
    FIELD(float, lineHeight, 1.2f);
    FIELD(bool, hasEqualDigits);  // count-downs stand still
};

// A text laid out once and drawn often.
class TextLayout {
public:
    // "<color=#ffcc00>gold</color>" colours a part, also one that is never closed. Texts that players typed are shown as
    // they stand. Width and height 0: no limit.
    void Set(std::string_view text, const TextStyle& style, Vector2 room = {}, TextAlign align = TextAlign::Left, TextFit fit = TextFit::None,
             bool readsMarkup = true);
    Vector2 Size() const { return size; }
    int Length() const { return int(letters); }  // visible letters, for texts that type themselves out
    // The place's origin is the lower left corner of the room (or of the text, without one).
    void Draw(const Transform& place, const Look& look, const DrawOrder& order, int visibleLetters = -1) const;

private:
    struct Run {
        const Texture* texture;
        std::vector<Vertex> corners;  // four a letter
        std::vector<int> letterOf;    // for each letter, its place in the text
    };
    std::vector<Run> runs;
    Vector2 size;
    size_t letters = 0;
};
