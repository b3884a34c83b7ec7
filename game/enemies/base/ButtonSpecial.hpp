// Stands on a kneeling boss, as large on every screen as a thumb needs it, and begins the finisher. Its ring tells how long he
// still kneels.
#pragma once
#include "engine/input/Input.hpp"
#include "engine/ui/Button.hpp"

struct DynamicUnit;

COMPONENT_BASE(ButtonSpecial, Component) {
    CHILD(Button, button);
    CHILD(Image, ring);

    void Init(DynamicUnit & boss, float time);

    void OnCreate(Hook) override;
    void OnLateUpdate(Hook) override;

private:
    void HandleOnKey(Key key, bool isDown);
    Ref<DynamicUnit> boss;
    double timeStart = 0;
    float time = 1;
};
