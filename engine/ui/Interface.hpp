// All canvases, and which widget a touch reaches. Gesture.hpp handles fingers, Focus.hpp keys and pad.
#pragma once
#include <vector>

#include "engine/ui/Canvas.hpp"

class Interface {
public:
    static WidgetPart* Find(Vector2 point);  // the widget that a touch at this point reaches
    static bool CanReach(WidgetPart& part);  // whether a touch on its middle reaches it
    static std::vector<Canvas*> Canvases();  // the roots of all widget trees on the screen, the front one first

    static inline Action<const std::string&> OnSound;  // raised to play a sound; argument: the sound's name in the theme

private:
    friend struct Canvas;
    friend struct Widget;
    static Rect RoomOf(Widget& widget);  // the available space for a widget without a parent widget
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);
};
