// The interface as a whole: all canvases, and which widget a touch reaches. What fingers do with it is in Gesture.hpp, where
// keys and pad are in Focus.hpp.
#pragma once
#include <vector>

#include "engine/ui/Canvas.hpp"

class Interface {
public:
    static WidgetPart* Find(Vector2 point);  // what a touch there would reach
    static bool CanReach(WidgetPart& part);  // by a touch on its middle
    static std::vector<Canvas*> Canvases();  // whole trees on the screen, the one that stands in front first

    static inline Action<const std::string&> OnSound;  // a widget wants to be heard: the sound's name in the theme

private:
    friend struct Canvas;
    friend struct Widget;
    static Rect RoomOf(Widget& widget);  // of one that stands below no other
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);
};
