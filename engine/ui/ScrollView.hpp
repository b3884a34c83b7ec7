// A scrolling view of its first child, which gets the length that it needs.
//     Quests left=24 right=24 top=96 bottom=24 + ScrollView
//       Content + Column gap=8
#pragma once
#include <algorithm>

#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(ScrollView, WidgetPart) {
    FIELD(bool, isHorizontal);
    FIELD(bool, hasBar, true);

    Action<float> OnScroll;  // argument: the new Position()

    float Position();  // vertical: 1 at the top, 0 at the bottom; horizontal: 0 at the left, 1 at the right
    void SetPosition(float position);
    float Offset() const { return offset; }  // points from the start
    void SetOffset(float points);
    void Reveal(Widget& below);  // scrolls until that widget is visible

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
    virtual float LayOut(Rect room);  // arranges the content, moved by the offset; returns its length
    virtual float Rest() const { return Clamp(offset, 0, Most()); }  // the offset at which it stops after a touch
    virtual float Filled() const { return length; }  // the length up to which there is something to see; keys go no further
    float Most() const { return std::max(0.f, length - window); }
    float Along(Vector2 way) const { return isHorizontal ? -way.x : way.y; }
    void Move(float to);
    void Settle() {
        widget->Settle();
        widget->Arrange();
    }

    float offset = 0, speed = 0;   // scroll position in points, and speed in points per tick
    float pace = 0;                // how far it has moved by itself in this tick
    float length = 0, window = 0;  // lengths of the content and of the visible part
    bool isHeld = false;

private:
    float ThumbSize() const;
    float ThumbStart() const;
    Vector2 OnBar(const PointerEvent& event) const;  // x: from the bar's upper or left end, y: from the edge where it lies
    std::optional<float> grip;                       // where the mouse holds the thumb
};
