// All canvases, and which widget a touch or the mouse pointer reaches. Gesture.hpp handles fingers, Focus.hpp keys and pad.
#pragma once
#include <vector>

#include "engine/ui/Canvas.hpp"

class Interface {
public:
    static WidgetPart* Find(Vector2 point);  // the widget that a touch at this point reaches
    static bool CanReach(WidgetPart& part);  // whether a touch on its middle reaches it
    // Whether the mouse points at this part, and it can be pressed. False while the player uses another device.
    static bool IsPointedAt(const WidgetPart& part) { return pointed == &part && part.TakesFocus() && !part.IsSurface(); }
    static void FollowMouse();               // runs in each tick
    static std::vector<Canvas*> Canvases();  // the roots of all widget trees on the screen, the front one first

    static inline Action<const std::string&> OnSound;  // raised to play a sound; argument: the sound's name in the theme

private:
    friend struct Canvas;
    friend struct Widget;
    static Rect RoomOf(Widget& widget);  // the available space for a widget without a parent widget
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);

    static inline Ref<WidgetPart> pointed;  // the part under the mouse pointer
};
