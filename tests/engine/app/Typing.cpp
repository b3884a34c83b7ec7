// Keys that do something else while the player types.
#include <SDL.h>

#include "engine/app/Harness.hpp"
#include "engine/app/WindowInput.hpp"
#include "tests/support/Support.hpp"

static std::vector<std::string> typed;
static void HandleOnText(const std::string& text) { typed.push_back(text); }

TEST_CASE("Ctrl+V types what the clipboard holds, without line ends") {
    Harness play;
    WindowInput::Start();
    // The ë takes two bytes in UTF-8 but must arrive as one letter, while the control characters
    // must vanish.
    SDL_SetClipboardText("Z1ë\b\r\n");
    SDL_Event event{.key = {.type = SDL_KEYDOWN}};
    Input::OnText += &HandleOnText;
    for (SDL_Keycode letter : {int(SDLK_v), 0x43C}) {  // Ctrl+V, also on a Russian keyboard
        typed.clear();
        // The scancode stays that of the V key, while the letter depends on the keyboard's layout.
        event.key.keysym = {SDL_SCANCODE_V, letter, KMOD_LCTRL, 0};
        // The first pass, outside a text, must type nothing; otherwise the list would hold six
        // entries instead of three.
        for (bool isTyping : {false, true}) {
            Input::OnTyping(isTyping);
            WindowInput::Handle(event);
            play.Tick();
        }
        Input::OnTyping(false);
        CHECK(typed == std::vector<std::string>{"Z", "1", "ë"});
    }
    // The event outlives this test, so the handler would also hear the texts of later ones.
    Input::OnText -= &HandleOnText;
}

TEST_CASE("Space confirms, except in a text") {
    WindowInput::Start();
    for (bool isTyping : {true, false}) {
        Input::OnTyping(isTyping);
        for (uint32_t type : {SDL_KEYDOWN, SDL_KEYUP}) {
            SDL_Event event{.key = {.type = type}};
            event.key.keysym.scancode = SDL_SCANCODE_SPACE;
            WindowInput::Handle(event);
            Input::Dispatch();
            // Of the four combinations, just the press outside a text confirms. The release must
            // end it again.
            CHECK(Input::IsDown(Key::Confirm) == (type == SDL_KEYDOWN && !isTyping));
        }
    }
}
