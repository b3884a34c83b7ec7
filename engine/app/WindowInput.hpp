// Turns what keyboard, mouse, fingers and pads do into what it means in the game.
#pragma once
#include "engine/core/Enum.hpp"

union SDL_Event;

ENUM(InputDevice, Touch, Keyboard, Pad)

class WindowInput {
public:
    // True when the player cannot play on: another window has his keys, or the pad that he used is gone.
    static bool Handle(const SDL_Event& event);
    static void Start();  // looks for pads, which the first picture need not wait for

    // Single letters name keys by their place on an American keyboard. This names them as the player's own does.
    static std::string NameKeys(std::string text);

    // What the player uses just now, so that screens can name the right keys. The mouse goes with each of them.
    static inline InputDevice device = InputDevice::Touch;

    // False from when the player was cut off until he plays again or returns to the window.
    static inline bool hasPlayer = true;
};
