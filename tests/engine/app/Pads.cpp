// Game pads: each has its own stick, which moves the hero and the focus.
#include "engine/app/WindowInput.hpp"

#include <SDL.h>

#include "engine/input/Input.hpp"
#include "tests/support/Support.hpp"

// Sends one stick position, from -1 to 1, as SDL's 16-bit value. Dispatch must follow, since the
// checks read the state that it brings up to date.
static void Push(int pad, SDL_GameControllerAxis axis, float value) {
    SDL_Event event{.caxis = {.type = SDL_CONTROLLERAXISMOTION}};
    event.caxis.which = pad;
    event.caxis.axis = uint8_t(axis);
    event.caxis.value = int16_t(value * 32767);
    WindowInput::Handle(event);
    Input::Dispatch();
}

TEST_CASE("A stick means an arrow, too, and one that trembles beside it changes nothing") {
    Push(1, SDL_CONTROLLER_AXIS_LEFTX, 1);
    // Pad 2 reports last, yet its 0.02 must not replace the full deflection of pad 1.
    Push(2, SDL_CONTROLLER_AXIS_LEFTX, 0.02f);
    CHECK(Input::Horizontal() == 1);
    CHECK(Input::IsDown(Key::Right));
    // SDL's vertical axis grows downwards, so -1 points up.
    Push(1, SDL_CONTROLLER_AXIS_LEFTY, -1);
    Push(1, SDL_CONTROLLER_AXIS_LEFTX, 0.2f);  // the stick points up, though not quite straight
    CHECK(Input::Horizontal() == 0);
    CHECK(Input::IsDown(Key::Up));
    CHECK_FALSE(Input::IsDown(Key::Right));
    Push(1, SDL_CONTROLLER_AXIS_LEFTY, 0);
    Push(1, SDL_CONTROLLER_AXIS_LEFTX, 0);
    CHECK_FALSE(Input::IsDown(Key::Up));
}

TEST_CASE("Who loses the pad he plays with cannot play on") {
    SDL_Event press{.cbutton = {.type = SDL_CONTROLLERBUTTONDOWN}};
    press.cbutton.which = 1;
    press.cbutton.button = SDL_CONTROLLER_BUTTON_X;
    CHECK_FALSE(WindowInput::Handle(press));
    Input::Dispatch();
    CHECK(Input::IsDown(Key::Attack));
    SDL_Event unplug{.cdevice = {.type = SDL_CONTROLLERDEVICEREMOVED}};
    unplug.cdevice.which = 2;
    // Pad 2 has pressed nothing, so its removal does not count as losing the player's pad, and
    // Handle returns false.
    CHECK_FALSE(WindowInput::Handle(unplug));
    unplug.cdevice.which = 1;
    // The button is still held, and its release can no longer arrive. The removal must therefore
    // let go of Key::Attack itself.
    CHECK(WindowInput::Handle(unplug));
    Input::Dispatch();
    CHECK_FALSE(Input::IsDown(Key::Attack));
    SDL_Event hover{.motion = {.type = SDL_MOUSEMOTION}};
    // Moving the mouse does not bring the player back, but a button on another pad does.
    WindowInput::Handle(hover);
    CHECK_FALSE(WindowInput::hasPlayer);
    press.cbutton.which = 2;
    WindowInput::Handle(press);
    CHECK(WindowInput::hasPlayer);
    Input::Release();
    Input::Dispatch();
    CHECK_FALSE(Input::IsDown(Key::Attack));  // Release also applies to a press in the same tick
}
