// Touch gestures. A finger taps the widget that it touches first, drags a widget under it, or does neither:
// - A touch begins as a tap, unless it has stopped a scrolling view.
// - Once the finger has moved a little, the first widget there that can be dragged in that direction takes over the touch.
// - A finger that is far from its starting point no longer taps.
#pragma once
#include "engine/ui/WidgetPart.hpp"

class Gesture {
public:
    static void Handle(const PointerEvent& event);
    static void LetGo(const WidgetPart& part);  // ends all touches of this widget without a click
    // Gives the widget a finger that has been held on its place since before the widget was there, or could be touched.
    static void Offer(WidgetPart& part);

private:
    void Move(const PointerEvent& event);
    void End(const PointerEvent& event, bool isOverPart);

    enum Kind { Tap, Drag, Neither } kind = Tap;
    Ref<WidgetPart> part;  // the widget that gets the touch
    Vector2 start, last;
};
