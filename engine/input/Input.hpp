// The player's input: keys, pointers and pads. It is read from events only, so tests can play by pushing the same events.
#pragma once
#include "engine/core/Action.hpp"
#include "engine/core/Math.hpp"

// Keys and pad buttons by what they mean here; the window maps the real ones.
ENUM(Key, None, Left, Right, Up, Down, Back, Confirm, PreviousTab, NextTab, Attack, SingleAttack, Charge, Jump, Dash, Skill1,
     Skill2, Skill3, Skill4, Switch, Debug, Faster, Restart, Count)

struct PointerEvent {
    enum Kind { Press, Move, Release, Scroll } kind = Press;
    int pointer = 0;   // finger, or 0 for the mouse
    Vector2 position;  // on the screen in points, from its lower left corner
    Vector2 scroll;
    double time = 0;  // real time; Push fills it in
};

class Input {
public:
    static void Push(PointerEvent event);
    static void Push(Key key, bool isDown);
    static void PushText(const std::string& text);   // typed into a text field; "\b" deletes
    static void PushDraft(const std::string& text);  // what an input method is still composing

    static bool IsDown(Key key);
    static float Horizontal();  // keys and the pad's stick: -1 to 1
    static void SetStick(float sideways);

    static inline Action<const PointerEvent&> OnPointer;  // every press and move on the screen, also where no widget lies
    static inline Action<Key, bool> OnKey;
    static inline Action<const std::string&> OnText, OnDraft;
    static inline Action<bool> OnTyping;  // a text field begins or ends to listen: time for a keyboard on the screen
    static inline Rect textPlace;         // of that field, on the screen in points

    // Hands out what was pushed since the last tick; the application calls it before each tick.
    static void Dispatch();
    static void Release();  // lets go of everything held: the window has lost the player's attention
};
