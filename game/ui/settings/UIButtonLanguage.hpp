// A button that switches to one language, after a confirmation.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(UIButtonLanguage, Component) {
    PART(Button, buttonClick);
    FIELD(std::string, language);

    void SetData(std::string name, Action<> onClick);  // onClick runs when the player has confirmed
    void Refresh();                                    // disables the button of the current language

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIButtonLanguage::Ask}; }

private:
    void Ask();
    void Switch();
    Action<> onSwitched;
};
