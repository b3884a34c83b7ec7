// The list of languages, on the loading screen and in a popup.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(UILanguage, Component) {
    CHILD(SceneObject, rows);
    CHILD(Button, buttonOk);
    FIELD(Ref<const Button>, row);

    Action<> OnClose;  // raised when the player has chosen

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void Select(std::string language);
    void HandleOnOk();
    std::string languageSelect;
};
