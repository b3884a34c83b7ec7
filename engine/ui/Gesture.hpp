// Touch gestures. A finger on the interface taps what it came down on, drags what can be dragged there, or does neither:
//  - it begins as a tap, unless it has stopped something that was gliding;
//  - once it has slipped, whatever lies there and can move that way takes it, however late it turns that way;
//  - far from where it began it is no tap any more.
#pragma once
#include "engine/ui/WidgetPart.hpp"

class Gesture {
public:
    static void Handle(const PointerEvent& event);
    static void LetGo(const WidgetPart& part);  // ends its touches without a click

private:
    void Move(const PointerEvent& event);
    void End(const PointerEvent& event, bool isOverPart);

    enum Kind { Tap, Drag, Neither } kind = Tap;
    Ref<WidgetPart> part;  // what hears of the finger
    Vector2 start, last;
};
