/*
 * Queues input as functions and runs them in Dispatch, in the order in which they were pushed.
 * Only there do `held` and `pressed` change and the actions get raised, so the state stays the
 * same between two calls. The stick is the exception: it takes effect at once.
 */
#include "engine/input/Input.hpp"

#include <bitset>
#include <functional>
#include <map>

#include "engine/core/Clock.hpp"

static std::vector<std::function<void()>> pushed;  // events since the last tick, in their order
static std::bitset<size_t(Key::Count)> held;
static std::map<int, PointerEvent> pressed;  // last event of each pointer that is down
static float stick = 0;

void Input::Push(PointerEvent event) {
    event.time = Clock::real;
    pushed.push_back([event] {
        // A pointer that is not down can still move or scroll; that is passed on but not
        // remembered.
        if (event.kind == PointerEvent::Release) pressed.erase(event.pointer);
        else if (event.kind == PointerEvent::Press || pressed.count(event.pointer)) pressed[event.pointer] = event;
        OnPointer(event);
    });
}

void Input::Push(Key key, bool isDown) {
    pushed.push_back([key, isDown] {
        if (held[size_t(key)] == isDown) return;  // ignores key repeat
        held[size_t(key)] = isDown;
        OnKey(key, isDown);
    });
}

void Input::PushText(const std::string& text) {
    pushed.push_back([text] { OnText(text); });
}

void Input::PushDraft(const std::string& text) {
    pushed.push_back([text] { OnDraft(text); });
}

void Input::PushCursor(int letters) {
    pushed.push_back([letters] { OnCursor(letters); });
}

void Input::Dispatch() {
    // Empties the list first, so events that a handler pushes wait for the next call instead of
    // changing the list during the loop.
    for (const auto& hand : std::exchange(pushed, {})) hand();
}

// Queued like the events, so that it also releases what was pressed earlier in the same tick.
void Input::Release() {
    pushed.push_back([] {
        for (size_t key = 0; key < held.size(); key++)
            if (held[key]) {
                // Cleared before the action, so that handlers calling IsDown already see the key
                // as released.
                held[key] = false;
                OnKey(Key(key), false);
            }
        for (auto [pointer, event] : std::exchange(pressed, {})) {
            event.kind = PointerEvent::Release;
            event.time = Clock::real;
            OnPointer(event);
        }
    });
    stick = 0;
}

bool Input::IsDown(Key key) { return held[size_t(key)]; }
void Input::SetStick(float sideways) { stick = sideways; }
// Left and Right cancel out; Right together with a stick at 0.5 gives 1.5, limited to 1.
float Input::Horizontal() { return Clamp(float(IsDown(Key::Right)) - float(IsDown(Key::Left)) + stick, -1, 1); }
