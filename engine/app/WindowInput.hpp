// Turns what keyboard, mouse, fingers and pads do into what it means in the game.
#pragma once

union SDL_Event;

class WindowInput {
public:
    static void Handle(const SDL_Event& event);
    static void Start();  // looks for pads, which the first picture need not wait for
};
