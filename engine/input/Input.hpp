// The player's input from keys, pointers and pads. All of it comes from events, so tests can play by pushing the same events.
#pragma once
#include <optional>

#include "engine/core/Action.hpp"
#include "engine/core/Math.hpp"

// Keys and pad buttons, named by their meaning in the game. WindowInput maps the real keys. What Extra1 and Extra2 do depends
// on the game mode; Faster and Restart are for developers.
ENUM(Key, None, Left, Right, Up, Down, Back, Confirm, PreviousTab, NextTab, Attack, SingleAttack, Charge, Finish, Jump, Dash,
     Skill1, Skill2, Skill3, Skill4, Switch, Extra1, Extra2, Debug, Faster, Restart, Count)

struct PointerEvent {
    enum Kind { Press, Move, Release, Scroll } kind = Press;
    int pointer = 0;   // number of the finger; 0 is the mouse
    Vector2 position;  // in points, from the lower left corner of the screen
    Vector2 scroll;    // steps by which the mouse wheel was turned
    double time = 0;   // real time; set by Push
};

class Input {
public:
    static void Push(PointerEvent event);
    static void Push(Key key, bool isDown);
    // Typed into a text field. "\b" deletes the letter before the cursor, "\x7F" the one after it, and "\a" marks all.
    static void PushText(const std::string& text);
    static void PushDraft(const std::string& text);  // text that an input method has not finished yet
    static void PushCursor(int letters);             // moves a text field's cursor; to the left if below 0

    static bool IsDown(Key key);
    static float Horizontal();             // direction of keys and the pad's stick, from -1 (left) to 1 (right)
    static void SetStick(float sideways);  // position of the pad's stick, from -1 to 1

    static inline std::optional<Vector2> mouse;  // place of the mouse pointer; none while it is hidden or outside the window
    static inline Action<const PointerEvent&> OnPointer;  // raised for every event of a pointer, even where there is no widget
    static inline Action<Key, bool> OnKey;
    static inline Action<const std::string&> OnText, OnDraft;
    static inline Action<int> OnCursor;
    // Raised when a text field starts or stops listening, so that an on-screen keyboard can be shown or hidden.
    static inline Action<bool> OnTyping;
    static inline Rect textPlace;  // area of the active text field in points

    // Passes on the events pushed since the last tick. The application calls it before each tick.
    static void Dispatch();
    static void Release();  // releases everything that is held, because the window has lost the focus
};
