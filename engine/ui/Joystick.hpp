// A stick under the thumb. Fixed, it stands in the lower left of its widget; floating, it comes to where the thumb lands.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Joystick, WidgetPart) {
    FIELD(bool, isFloating);
    FIELD(float, radius, 62);  // how far the thumb can push
    FIELD(float, size, 208);   // of the ring round it
    FIELD(float, deadZone, 0.15f);
    FIELD(Vector2, home, 120, 120);  // its middle at rest, from the widget's lower left corner

    bool IsHeld() const { return isHeld; }
    Vector2 Direction() const { return direction; }  // up to a length of 1
    void SetCanDrag(bool value);                     // refused, it is let go at once

    bool TakesTouches() const override { return canDrag; }
    bool TakesDrag(Vector2) const override { return true; }
    void Press(const PointerEvent& event) override;
    void Drag(const PointerEvent& event, Vector2 moved) override;
    void Release(const PointerEvent& event, bool isClick) override;
    void Draw(const Pen& pen) override;
    void OnDisable(Hook) override;

private:
    Vector2 Middle();
    Vector2 direction, base;
    int finger = 0;  // the first one; others change nothing
    bool isHeld = false, canDrag = true;
};
