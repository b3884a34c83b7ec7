// The interface as a whole: what the player's fingers hold, where the keys are.
#pragma once
#include "engine/ui/Canvas.hpp"

class Interface {
public:
    static WidgetPart* Find(Vector2 point);      // what a touch there would reach
    static bool Holds(int pointer);              // this finger came down on the interface, not on the world behind it
    static bool IsHeld(const WidgetPart& part);  // some finger is on it
    static void LetGo(const WidgetPart& part);   // ends its touches without a click

    static void SetFocus(WidgetPart* part);  // where keys and pad are; none: nowhere
    static Ref<WidgetPart> Focus() { return focus; }
    static void FocusFirst();  // on what matters most of all that can be reached now
    static bool HasFocus(const WidgetPart& part) { return focus == &part; }

    static inline Action<const std::string&> OnSound;  // a widget wants to be heard: the sound's name in the theme

private:
    friend struct Canvas;
    friend struct Widget;
    static Rect RoomOf(Widget& widget);  // of one that stands below no other
    static void Add(Canvas& canvas);
    static void Remove(Canvas& canvas);
    static void HandlePointer(const PointerEvent& event);
    static void HandleKey(Key key, bool isDown);
    static bool CanReach(WidgetPart& part);
    static void MoveFocus(Vector2 way);
    static WidgetPart* FindNext(Vector2 way, const SceneObject* within);
    static inline Ref<WidgetPart> focus;
};
