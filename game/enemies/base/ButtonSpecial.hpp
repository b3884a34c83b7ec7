// The button above a paralysed boss that starts the hero's finisher (HeroSkillSpecial). It has the same size at any zoom; its
// ring shows the time that is left to press it.
#pragma once
#include "engine/input/Input.hpp"
#include "engine/ui/Button.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(ButtonSpecial, Component) {
    CHILD(Button, button);
    CHILD(Image, ring);

    void Init(DynamicUnit& boss, float time);

    void OnCreate(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    void HandleOnKey(Key key, bool isDown);
    Ref<DynamicUnit> boss;
    double timeStart = 0;
    float time = 1;
};
