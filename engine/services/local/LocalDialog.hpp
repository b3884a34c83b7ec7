// Replaces a platform's own dialog, such as that of a store. It covers the game until it is answered.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(LocalDialog, Component) {
    CHILD(Label, text);
    CHILD(Button, buttonCancel);
    FIELD(Ref<Label>, title);
    FIELD(Ref<Button>, buttonAccept);
    FIELD(float, seconds);  // above 0: the text counts down from this time, and then the dialog is accepted

    // Calls `answer` once, with true if the dialog was accepted.
    static LocalDialog& Open(const std::string& layout, Action<bool> answer);

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;

private:
    void HandleKey(Key key, bool isDown);
    void Answer(bool isAccepted);

    Action<bool> answer;
    Ref<WidgetPart> focus;  // the keyboard focus on the screen below, to return to
    double opened = 0;
};
