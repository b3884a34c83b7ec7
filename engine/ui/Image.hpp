// Shows a sprite. A sprite with borders is stretched as a nine-slice; by default, others keep their proportions.
#pragma once
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

ENUM(ImageScale, Fit, Stretch, Cover, Tile)
// The direction in which a partly filled image grows. Clockwise and Anticlockwise start at the top.
ENUM(ImageFill, None, Right, Left, Up, Down, Clockwise, Anticlockwise)

// Draws a sprite over a box: as a nine-slice if it has borders.
void DrawSprite(const Sprite& sprite, const Transform& place, Rect box, const Pen& pen);

// Draws the part of a sprite inside a window, such as the filled part of a bar. Between two ticks, the window is interpolated.
class SpritePart {
public:
    void Draw(const Sprite& sprite, const Transform& place, Rect box, Rect window, const Pen& pen);

private:
    Previous<Rect> windows;
};

struct COMPONENT_BASE(Image, WidgetPart) {
    FIELD(SpriteRef, sprite);  // empty: nothing is drawn
    FIELD(Tint, color);
    FIELD(float, grey);  // loss of colour; 1: black and white
    FIELD(ImageScale, scaling);
    FIELD(ImageFill, fill);
    FIELD(float, amount, 1);  // filled fraction

    void SetSprite(SpriteRef value);

    Vector2 Measure(Vector2 room, Vector2 given) override;
    void Draw(const Pen& pen) override;

private:
    SpritePart filled;
    Previous<float> swept;
};

// Covers everything behind this widget with a colour, and stops touches there.
struct COMPONENT_BASE(Backdrop, WidgetPart) {
    FIELD(Tint, color, Color{0.04f, 0.02f, 0.11f, 0.8f});

    Action<Vector2> OnTouch;  // argument: position on the screen

    bool TakesTouches() const override { return true; }
    bool IsSurface() const override { return true; }
    void Release(const PointerEvent& event, bool isClick) override {
        if (isClick) OnTouch(event.position);
    }
    void Draw(const Pen& pen) override;
};
