// A button that stays chosen until it is pressed again. With a knob it looks like a switch.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(Toggle, Button) {
    FIELD(bool, isOn);
    FIELD(SpriteRef, knob);  // drawn at the right end while the toggle is on, otherwise at the left end

    Action<bool> OnChange;

    void SetOn(bool value);

    void OnEnable(Hook) override { SetChosen(isOn); }
    void DrawOver(const Pen& pen) override;

protected:
    void Clicked() override { SetOn(!isOn); }
};
