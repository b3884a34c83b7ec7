// Shows the key for a button to players who use a keyboard or a pad.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/combat/units/DynamicUnit.hpp"

struct COMPONENT(UIKeyHint, Component) {
    FIELD(std::string, keyboard);
    FIELD(std::string, pad);
    FIELD(bool, isListed);  // whether this is a line in the list of all keys, which players who use the mouse see, too

    void OnUpdate(Hook) override {
        InputDevice device = isListed || UIInputController::HasKeys() ? WindowInput::device : InputDevice::Touch;
        Label& name = *Object().GetInChildren<Label>();
        name.SetText(device == InputDevice::Keyboard ? WindowInput::NameKeys(keyboard) : device == InputDevice::Pad ? pad : "");
        Get<Widget>()->opacity = name.text.empty() ? 0 : 1;  // hides the picture of the key, too
    }
};
