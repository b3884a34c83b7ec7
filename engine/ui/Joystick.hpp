// A virtual stick for the thumb. A fixed one is in the lower left of its widget; a floating one appears where the thumb touches.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Joystick, WidgetPart) {
    FIELD(bool, isFloating);
    FIELD(float, radius, 62);        // largest distance of the thumb from the middle
    FIELD(float, size, 208);         // diameter of the ring
    FIELD(float, deadZone, 0.15f);   // fraction of the radius; smaller movements are ignored
    FIELD(Vector2, home, 120, 120);  // middle of the stick when not in use, from the widget's lower left corner

    bool IsHeld() const { return isHeld && canDrag; }
    Vector2 Direction() const { return IsHeld() ? direction : Vector2(); }  // has a length of up to 1
    Vector2 Middle();                                                       // middle of the ring, in the widget's coordinates
    // Allows or forbids dragging. While it is forbidden, the stick rests; like a key, it acts again if it is still held
    // afterwards.
    void SetCanDrag(bool value) { canDrag = value; }

    bool TakesTouches() const override { return canDrag; }
    bool TakesDrag(Vector2) const override { return true; }
    void Press(const PointerEvent& event) override;
    void Drag(const PointerEvent& event, Vector2 moved) override;
    void Release(const PointerEvent& event, bool isClick) override;
    void Draw(const Pen& pen) override;
    void OnUpdate(Hook) override;
    void OnDisable(Hook) override;

private:
    Vector2 ToLocal(Vector2 screenPoint) const;
    Vector2 direction, base;
    int finger = 0;  // pointer number of the first finger; others are ignored
    bool isHeld = false, canDrag = true;
};
