// A picture. One with borders stretches as a nine-slice; others keep their shape unless told otherwise.
#pragma once
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

ENUM(ImageScale, Fit, Stretch, Cover, Tile)
ENUM(ImageFill, None, Right, Left, Up, Down, Clockwise, Anticlockwise)  // from where a part of it grows; round from the top

struct COMPONENT_BASE(Image, WidgetPart) {
    FIELD(SpriteRef, sprite);  // none: nothing to see
    FIELD(Tint, color);
    FIELD(float, grey);  // 1: black and white
    FIELD(ImageScale, scaling);
    FIELD(ImageFill, fill);
    FIELD(float, amount, 1);  // of the fill

    void SetSprite(SpriteRef value);

    Vector2 Measure(Vector2 room, Vector2 given) override;
    void Draw(const Pen& pen) override;
};

// A colour over everything behind it, which touches do not reach either.
struct COMPONENT_BASE(Backdrop, WidgetPart) {
    FIELD(Tint, color, Color{0.04f, 0.02f, 0.11f, 0.8f});

    Action<Vector2> OnTouch;  // with the point on the screen

    bool TakesTouches() const override { return true; }
    bool IsSurface() const override { return true; }
    void Release(const PointerEvent& event, bool isClick) override {
        if (isClick) OnTouch(event.position);
    }
    void Draw(const Pen& pen) override;
};

// Draws a sprite over a box: as a nine-slice if it has borders. Only what lies in the window is drawn.
void DrawSprite(const Sprite& sprite, const Transform& place, Rect box, const Pen& pen, const Rect* window = nullptr);
