// Names the key of a button, for who plays with keys or a pad.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT(UIKeyHint, Component) {
    FIELD(std::string, keyboard);
    FIELD(std::string, pad);
    PART(Label, label);

    void OnUpdate(Hook) override {
        InputDevice device = WindowInput::device;
        label->SetText(device == InputDevice::Keyboard ? WindowInput::NameKeys(keyboard) : device == InputDevice::Pad ? pad : "");
    }
};
