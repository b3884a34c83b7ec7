// Turns what keyboard, mouse, fingers and pads do into what it means in the game.
#pragma once

union SDL_Event;

class WindowInput {
public:
    static void Handle(const SDL_Event& event);
    static void OpenPads();  // takes longer than all the rest, so the first picture does not wait for it
};
