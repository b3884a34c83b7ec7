// The dialog that a local stand-in shows in place of a platform's own. It covers the game until it is answered.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(LocalDialog, Component) {
    CHILD(Label, text);
    CHILD(Button, buttonCancel);
    FIELD(Ref<Button>, buttonAccept);
    FIELD(float, seconds);  // above 0: counts them down in the text, and then accepts

    // The answer comes once: true when accepted.
    static LocalDialog& Open(const std::string& layout, Action<bool> answer);

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;

private:
    void HandleKey(Key key, bool isDown);
    void Answer(bool isAccepted);

    Action<bool> answer;
    Ref<WidgetPart> focus;  // where keys were on the screen below
    double opened = 0;
};
