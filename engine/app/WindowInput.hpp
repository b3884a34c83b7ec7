// Turns what keyboard, mouse, fingers and pads do into what it means in the game.
#pragma once
#include "engine/core/Enum.hpp"

union SDL_Event;

ENUM(InputDevice, Touch, Keyboard, Pad)

class WindowInput {
public:
    static void Handle(const SDL_Event& event);
    static void Start();  // looks for pads, which the first picture need not wait for

    // What the player uses just now, so that screens can name the right keys. The mouse goes with each of them.
    static inline InputDevice device = InputDevice::Touch;
};
