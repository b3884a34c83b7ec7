// Keyboard and pad focus: the focused widget. It appears with the first key, and disappears when a finger or the mouse is used.
// FocusTargets says where it begins on a screen, ArrowKeys where it moves.
#pragma once
#include "engine/ui/Canvas.hpp"

class Focus {
public:
    // The focused widget, or the one that gets the focus next. A screen can store it, to restore the focus later.
    static WidgetPart* Get();
    static bool IsOn(const WidgetPart& part) { return current == &part; }
    static void Set(WidgetPart& part);  // also scrolls until the widget is visible
    // Call it when a screen has opened or closed; `wanted` gets the focus once it can be reached.
    static void Begin(WidgetPart* wanted = nullptr);
    // Hides the focus until the next key; `part` was touched, and arrow keys continue from there.
    static void Leave(WidgetPart* part = nullptr);
    // Call it when a press has cost the player something. What was on the screen then gets the focus back only by a touch or by
    // another key there, so that whoever presses on does not pay again.
    static void LetGo();
    static void Wake();        // call it when a screen shows something new in place of what was there: keys work on it at once
    static void WakeClosed();  // call it when a screen has closed: it takes keys as usual when it opens again

    static void HandleKey(Key key, bool isDown);
    static void HandleTyping(bool begins);
    static bool IsTyping();  // whether keys go to a text field
    static void Follow();    // runs in each tick

private:
    static void Show(WidgetPart& part);
    static bool Renew(bool isAsked);
    static void TypeInFirst();
    static void EndTyping();
    static void Press(Key key);
    static void Release(Key key);
    static void Go(Vector2 way);
    static void TurnTabs(int by);

    static inline Ref<WidgetPart> current;
};
