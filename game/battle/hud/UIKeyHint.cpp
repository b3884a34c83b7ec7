// Names the key of a button, for who plays with keys or a pad.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT(UIKeyHint, Component) {
    FIELD(std::string, keyboard);
    FIELD(std::string, pad);
    PART(Label, label);

    void OnUpdate(Hook) override {
        if (std::exchange(shown, WindowInput::device) == WindowInput::device) return;
        label->SetText(shown == InputDevice::Keyboard ? keyboard : shown == InputDevice::Pad ? pad : "");
    }

private:
    InputDevice shown = InputDevice::Touch;
};
