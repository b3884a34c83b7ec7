// A window onto something larger: its first child, which takes the length it needs.
//     Quests left=24 right=24 top=96 bottom=24 + ScrollView
//       Content + Column gap=8
#pragma once
#include <algorithm>

#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(ScrollView, WidgetPart) {
    FIELD(bool, isHorizontal);
    FIELD(bool, hasBar, true);

    Action<float> OnScroll;  // with its new position

    float Position();  // 1 at the top, 0 at the bottom; 0 at the left, 1 at the right
    void SetPosition(float position);
    float Offset() const { return offset; }  // points from the beginning
    void SetOffset(float points);
    void Reveal(Widget& below);  // scrolls until it is seen

    Rect Inside(Rect area) override;
    bool Arrange(Rect room) override;
    void DrawOver(const Pen& pen) override;
    bool Clips() const override { return true; }
    bool TakesTouches() const override { return true; }
    bool TakesDrag(Vector2 way) const override { return isHorizontal == (std::abs(way.x) > std::abs(way.y)) && Most() > 0; }
    void Press(const PointerEvent& event) override;
    void Drag(const PointerEvent& event, Vector2 moved) override;
    void Release(const PointerEvent& event, bool isClick) override;
    bool Scroll(Vector2 way) override;
    bool Step(Vector2 way) override;
    bool Scrolls(Vector2 way) const { return Along(way) != 0 && Most() > 0; }
    bool IsSurface() const override { return true; }
    bool IsGliding() const override { return std::abs(pace) > 0.5f; }
    bool TakesFocus() const override;
    void OnUpdate(Hook) override;

protected:
    virtual float LayOut(Rect room);  // places what is in it, moved by the offset; its whole length
    virtual float Rest() const { return Clamp(offset, 0, Most()); }  // where it comes to stand when it is let go
    float Most() const { return std::max(0.f, length - window); }
    float Along(Vector2 way) const { return isHorizontal ? -way.x : way.y; }
    void Move(float to);
    void Settle() {
        widget->Settle();
        widget->Arrange();
    }

    float offset = 0, speed = 0;   // points, points a tick
    float pace = 0;                // how far it has moved by itself in this tick
    float length = 0, window = 0;  // of the content; of what is seen
    bool isHeld = false;
};
