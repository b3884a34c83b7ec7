// Translates keyboard, mouse, touch and pad events into the game's input.
#pragma once
#include "engine/input/Input.hpp"

union SDL_Event;

ENUM(InputDevice, Touch, Keyboard, Pad)

class WindowInput {
public:
    // Returns true when the player cannot continue: the window has lost the focus, or the pad in use was disconnected.
    static bool Handle(const SDL_Event& event);
    static void Start();  // looks for pads; called after the first frame, since it takes a while

    // Replaces the keys named in a text, which are those of an American keyboard, by the letters on the player's own keyboard.
    static std::string NameKeys(std::string text);

    // The device in use, so that screens can name the right keys. The mouse can be used with any of them.
    static inline InputDevice device = InputDevice::Touch;

    // Whether the key closes what is open: the back key or, on a pad, the dash button, which screens do not need.
    static bool GoesBack(Key key) { return key == Key::Back || (key == Key::Dash && device == InputDevice::Pad); }

    // False from the moment the player was interrupted until the next input or return to the window.
    static inline bool hasPlayer = true;
};
