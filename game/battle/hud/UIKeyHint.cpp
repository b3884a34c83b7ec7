// Shows the key for a button to players with a keyboard or a pad.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT(UIKeyHint, Component) {
    FIELD(std::string, keyboard);
    FIELD(std::string, pad);

    void OnUpdate(Hook) override {
        InputDevice device = WindowInput::device;
        Label& name = *Object().GetInChildren<Label>();
        name.SetText(device == InputDevice::Keyboard ? WindowInput::NameKeys(keyboard) : device == InputDevice::Pad ? pad : "");
        Get<Widget>()->opacity = name.text.empty() ? 0 : 1;  // hides the picture of the key, too
    }
};
