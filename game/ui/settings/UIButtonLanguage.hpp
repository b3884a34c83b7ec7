// A button that switches to one language, after asking.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(UIButtonLanguage, Component) {
    PART(Button, buttonClick);
    FIELD(std::string, language);

    void SetData(std::string name, Action<> onClick);  // the callback runs after a yes
    void Refresh();                                    // the current language cannot be pressed

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIButtonLanguage::Ask}; }

private:
    void Ask();
    void Switch();
    Action<> onSwitched;
};
