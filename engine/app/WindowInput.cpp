#include "engine/app/WindowInput.hpp"

#include <algorithm>
#include <climits>

#include <SDL.h>

#include "engine/drawing/Screen.hpp"
#include "engine/input/Input.hpp"

namespace {
// Keys are identified by position, so that they are in the same place on every keyboard layout. A key can have several meanings;
// Confirm comes before Jump, for the same reason as in `buttons`.
struct KeyMeaning {
    SDL_Scancode code;
    Key key;
};
constexpr KeyMeaning keys[] = {
    {SDL_SCANCODE_LEFT, Key::Left},
    {SDL_SCANCODE_A, Key::Left},
    {SDL_SCANCODE_RIGHT, Key::Right},
    {SDL_SCANCODE_D, Key::Right},
    {SDL_SCANCODE_UP, Key::Up},
    {SDL_SCANCODE_W, Key::Up},
    {SDL_SCANCODE_DOWN, Key::Down},
    {SDL_SCANCODE_S, Key::Down},
    {SDL_SCANCODE_ESCAPE, Key::Back},
    {SDL_SCANCODE_AC_BACK, Key::Back},
    {SDL_SCANCODE_RETURN, Key::Confirm},
    {SDL_SCANCODE_SPACE, Key::Confirm},
    {SDL_SCANCODE_KP_ENTER, Key::Confirm},
    {SDL_SCANCODE_KP_ENTER, Key::SingleAttack},
    {SDL_SCANCODE_J, Key::Attack},
    {SDL_SCANCODE_X, Key::Attack},
    {SDL_SCANCODE_KP_PLUS, Key::Charge},
    {SDL_SCANCODE_K, Key::Charge},
    {SDL_SCANCODE_RETURN, Key::Finish},
    {SDL_SCANCODE_KP_ENTER, Key::Finish},
    {SDL_SCANCODE_SPACE, Key::Jump},
    {SDL_SCANCODE_UP, Key::Jump},
    {SDL_SCANCODE_W, Key::Jump},
    {SDL_SCANCODE_LSHIFT, Key::Dash},
    {SDL_SCANCODE_S, Key::Dash},
    {SDL_SCANCODE_KP_0, Key::Skill1},
    {SDL_SCANCODE_1, Key::Skill1},
    {SDL_SCANCODE_U, Key::Skill1},
    {SDL_SCANCODE_KP_1, Key::Skill2},
    {SDL_SCANCODE_2, Key::Skill2},
    {SDL_SCANCODE_I, Key::Skill2},
    {SDL_SCANCODE_KP_2, Key::Skill3},
    {SDL_SCANCODE_3, Key::Skill3},
    {SDL_SCANCODE_O, Key::Skill3},
    {SDL_SCANCODE_KP_3, Key::Skill4},
    {SDL_SCANCODE_4, Key::Skill4},
    {SDL_SCANCODE_L, Key::Skill4},
    {SDL_SCANCODE_Q, Key::Switch},
    {SDL_SCANCODE_E, Key::Extra1},
    {SDL_SCANCODE_F, Key::Extra2},
    {SDL_SCANCODE_PAUSE, Key::Back},
    {SDL_SCANCODE_F1, Key::Debug},
    {SDL_SCANCODE_P, Key::Faster},
    {SDL_SCANCODE_R, Key::Restart},
};

struct PadMeaning {
    SDL_GameControllerButton button;
    Key key;
};
constexpr PadMeaning buttons[] = {
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, Key::Left},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, Key::Right},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, Key::Up},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, Key::Down},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, Key::Extra1},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, Key::Extra2},
    {SDL_CONTROLLER_BUTTON_A, Key::Confirm},  // before Jump: after a touch, Confirm must come first to press the main button
    {SDL_CONTROLLER_BUTTON_A, Key::Jump},
    {SDL_CONTROLLER_BUTTON_A, Key::Finish},
    {SDL_CONTROLLER_BUTTON_B, Key::Dash},
    {SDL_CONTROLLER_BUTTON_X, Key::Attack},
    {SDL_CONTROLLER_BUTTON_RIGHTSTICK, Key::Charge},
    {SDL_CONTROLLER_BUTTON_Y, Key::Switch},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, Key::Skill1},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, Key::PreviousTab},
    {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, Key::Skill2},
    {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, Key::NextTab},
    {SDL_CONTROLLER_BUTTON_BACK, Key::Back},
    {SDL_CONTROLLER_BUTTON_START, Key::Back},
};

struct Stick {
    Vector2 place;
    Key arrow = Key::None;  // the arrow key that the stick stands for; None near the middle
};
std::map<SDL_JoystickID, Stick> sticks;  // positions of the sticks, by pad

SDL_JoystickID usedPad = -1;
bool isTyping = false;
std::vector<SDL_FingerID> fingers;  // fingers on the screen; the pointer number of each is its index + 1, since 0 is the mouse

// Hides the mouse pointer while the player uses keys, a pad or fingers; moving the mouse shows it again.
void Use(InputDevice device) {
    WindowInput::device = device;
    Input::mouse = {};
    SDL_ShowCursor(SDL_DISABLE);
}
void UsePad(SDL_JoystickID pad) {
    usedPad = pad;
    Use(InputDevice::Pad);
}

// Pastes letter by letter, so that a text field accepts as many as fit.
void Paste() {
    char* text = SDL_GetClipboardText();
    for (const char* at = text; *at;) {
        const char* letter = at++;
        while ((*at & 0xC0) == 0x80) at++;
        if (uint8_t(*letter) >= ' ') Input::PushText({letter, at});
    }
    SDL_free(text);
}

// Whether a key controls the game. While the player types text, keys that type something do not.
bool IsHeard(SDL_Scancode code) {
    bool types = (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_0) || code == SDL_SCANCODE_SPACE ||
        code == SDL_SCANCODE_LSHIFT ||
        (code >= SDL_SCANCODE_KP_DIVIDE && code <= SDL_SCANCODE_KP_PERIOD && code != SDL_SCANCODE_KP_ENTER);
    return !isTyping || !types;
}

// Whether Ctrl and this letter are pressed. On keyboards without Latin letters, its usual position counts.
bool IsCtrl(char letter, const SDL_Keysym& key) {
    return key.mod & KMOD_CTRL && (key.sym == letter || (key.sym > 127 && key.scancode == SDL_SCANCODE_A + letter - 'a'));
}

void EditText(const SDL_Keysym& key) {
    if (IsCtrl('a', key)) Input::PushText("\a");
    if (IsCtrl('v', key)) Paste();
    switch (key.scancode) {
        case SDL_SCANCODE_BACKSPACE: return Input::PushText("\b");
        case SDL_SCANCODE_DELETE: return Input::PushText("\x7F");
        case SDL_SCANCODE_LEFT: return Input::PushCursor(-1);
        case SDL_SCANCODE_RIGHT: return Input::PushCursor(1);
        case SDL_SCANCODE_HOME: return Input::PushCursor(-INT_MAX);
        case SDL_SCANCODE_END: return Input::PushCursor(INT_MAX);
        default: return;
    }
}

void HandleKey(const SDL_KeyboardEvent& event) {
    bool isDown = event.type == SDL_KEYDOWN;
    SDL_Scancode code = event.keysym.scancode;
    Use(InputDevice::Keyboard);
    if (isDown && isTyping) EditText(event.keysym);
    for (const KeyMeaning& each : keys)
        if (each.code == code && !event.repeat && (!isDown || IsHeard(code))) Input::Push(each.key, isDown);
}

// x and y are fractions of the window, from its upper left corner.
Vector2 PointOf(float x, float y) { return {x * Screen::Size().x, (1 - y) * Screen::Size().y}; }

void HandleMouse(PointerEvent::Kind kind, int x, int y, uint32_t window, Vector2 scroll = {}) {
    // A player with a mouse also has a keyboard, so texts can name keys.
    if (WindowInput::device == InputDevice::Touch) WindowInput::device = InputDevice::Keyboard;
    SDL_ShowCursor(SDL_ENABLE);
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    Input::mouse = PointOf(float(x) / float(std::max(1, width)), float(y) / float(std::max(1, height)));
    Input::Push({kind, 0, *Input::mouse, scroll});
}

void HandleFinger(const SDL_TouchFingerEvent& event) {
    Use(InputDevice::Touch);
    auto free = std::find(fingers.begin(), fingers.end(), -1), known = std::find(fingers.begin(), fingers.end(), event.fingerId);
    if (event.type == SDL_FINGERDOWN && known == fingers.end()) {
        known = free != fingers.end() ? free : fingers.insert(fingers.end(), -1);
        *known = event.fingerId;
    }
    if (known == fingers.end()) return;
    auto kind = event.type == SDL_FINGERDOWN ? PointerEvent::Press
        : event.type == SDL_FINGERUP         ? PointerEvent::Release
                                             : PointerEvent::Move;
    Input::Push({kind, int(known - fingers.begin()) + 1, PointOf(event.x, event.y)});
    if (event.type == SDL_FINGERUP) *known = -1;
}

// A stick that is pushed far enough counts as an arrow key, until it has returned most of the way.
Key ArrowOf(const Stick& stick) {
    Vector2 place = stick.place;
    bool isSideways = std::abs(place.x) > std::abs(place.y);
    Key arrow = isSideways ? (place.x < 0 ? Key::Left : Key::Right) : (place.y < 0 ? Key::Down : Key::Up);
    return place.Length() > (arrow == stick.arrow ? 0.4f : 0.6f) ? arrow : Key::None;
}

void MoveStick(Stick& stick) {
    Key arrow = ArrowOf(stick), before = std::exchange(stick.arrow, arrow);
    if (arrow != before) {
        if (before != Key::None) Input::Push(before, false);
        if (arrow != Key::None) Input::Push(arrow, true);
    }
    float sideways = 0;
    for (auto& [pad, each] : sticks)
        if (std::abs(each.place.x) > std::abs(sideways)) sideways = each.place.x;
    Input::SetStick(std::abs(sideways) > 0.25f ? sideways : 0);  // worn sticks do not return exactly to the middle
}

void HandleAxis(const SDL_ControllerAxisEvent& event) {
    float value = float(event.value) / 32767;
    if (std::abs(value) > 0.5f) UsePad(event.which);
    if (event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT) Input::Push(Key::Skill3, value > 0.5f);
    if (event.axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT) Input::Push(Key::Skill4, value > 0.5f);
    Stick& stick = sticks[event.which];
    if (event.axis == SDL_CONTROLLER_AXIS_LEFTX) stick.place.x = value;
    if (event.axis == SDL_CONTROLLER_AXIS_LEFTY) stick.place.y = -value;
    MoveStick(stick);
}

// Whether the event shows that the player is using the game. Moving the mouse and scrolling do not: background windows get
// these events, too.
bool IsFromPlayer(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_FINGERDOWN:
        case SDL_CONTROLLERBUTTONDOWN: return true;
        case SDL_CONTROLLERAXISMOTION: return std::abs(event.caxis.value) > 16384;
        case SDL_WINDOWEVENT: return event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
        default: return false;
    }
}
}  // namespace

bool WindowInput::Handle(const SDL_Event& event) {
    bool isLost = false;
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP: HandleKey(event.key); break;
        case SDL_TEXTINPUT:  // ignored while Ctrl is held, since some keyboard layouts still send letters then
            if (isTyping && !(SDL_GetModState() & KMOD_CTRL)) Input::PushText(event.text.text);
            break;
        case SDL_TEXTEDITING:
            if (isTyping) Input::PushDraft(event.edit.text);
            break;
        case SDL_TEXTEDITING_EXT:  // a draft that is too long for the usual event
            if (isTyping) Input::PushDraft(event.editExt.text);
            SDL_free(event.editExt.text);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                HandleMouse(event.type == SDL_MOUSEBUTTONDOWN ? PointerEvent::Press : PointerEvent::Release, event.button.x,
                            event.button.y, event.button.windowID);
            break;
        case SDL_MOUSEMOTION: HandleMouse(PointerEvent::Move, event.motion.x, event.motion.y, event.motion.windowID); break;
        case SDL_MOUSEWHEEL:
            HandleMouse(PointerEvent::Scroll, event.wheel.mouseX, event.wheel.mouseY, event.wheel.windowID,
                        {event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERUP:
        case SDL_FINGERMOTION: HandleFinger(event.tfinger); break;
        case SDL_CONTROLLERDEVICEADDED: SDL_GameControllerOpen(event.cdevice.which); break;
        case SDL_CONTROLLERDEVICEREMOVED:
            SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
            sticks.erase(event.cdevice.which);
            isLost = device == InputDevice::Pad && event.cdevice.which == usedPad;
            break;
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            UsePad(event.cbutton.which);
            for (const PadMeaning& each : buttons)
                if (each.button == event.cbutton.button) Input::Push(each.key, event.type == SDL_CONTROLLERBUTTONDOWN);
            break;
        case SDL_CONTROLLERAXISMOTION: HandleAxis(event.caxis); break;
        case SDL_WINDOWEVENT:
            isLost = event.window.event == SDL_WINDOWEVENT_FOCUS_LOST;
            if (event.window.event == SDL_WINDOWEVENT_LEAVE) Input::mouse = {};
            break;
    }
    if (isLost) Input::Release();  // a window without focus is not told when keys are released
    hasPlayer = !isLost && (hasPlayer || IsFromPlayer(event));
    return isLost;
}

std::string WindowInput::NameKeys(std::string text) {
    for (size_t i = 0; i < text.size(); i++) {
        auto isLetter = [&](size_t at) { return at < text.size() && std::isalpha(uint8_t(text[at])); };
        if (text[i] < 'A' || text[i] > 'Z' || isLetter(i - 1) || isLetter(i + 1)) continue;
        SDL_Keycode key = SDL_GetKeyFromScancode(SDL_Scancode(SDL_SCANCODE_A + text[i] - 'A'));
        // Keys of other alphabets, such as Greek, also show the Latin letter, so the text keeps it.
        if (key > ' ' && key < 127) text[i] = char(std::toupper(key));
    }
    return text;
}

// Tells the input method which area to keep free. The area is in points, from the lower left corner.
static void SetTextPlace(Rect place) {
    int height = 0;
    SDL_GetWindowSize(SDL_GetKeyboardFocus(), nullptr, &height);
    float scale = float(height) / Screen::Size().y;
    SDL_Rect rect{int(place.x * scale), height - int((place.y + place.height) * scale), int(place.width * scale),
                  int(place.height * scale)};
    SDL_SetTextInputRect(&rect);
}

void WindowInput::Start() {
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    if (SDL_GetNumTouchDevices() == 0) device = InputDevice::Keyboard;
    Input::OnTyping += [](bool begins) {
        isTyping = begins;
        if (begins) SetTextPlace(Input::textPlace);
        begins ? SDL_StartTextInput() : SDL_StopTextInput();
    };
}
