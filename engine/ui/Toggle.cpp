/*
 * Keeps a button's chosen look equal to its on state and draws the knob.
 */
#include "engine/ui/Toggle.hpp"

REGISTER(Toggle);

void Toggle::SetOn(bool value) {
    if (isOn == value) return;
    isOn = value;
    SetChosen(isOn);
    OnChange(isOn);
}

void Toggle::DrawOver(const Pen& pen) {
    if (!knob) return;
    Rect area = widget->Area();
    // A 30-high area with a 20-high knob leaves a rim of 5.
    float side = std::min(area.height, knob->size.y), rim = (area.height - side) / 2;
    DrawSprite(*knob, Object().World(), {isOn ? area.x + area.width - rim - side : area.x + rim, area.y + rim, side, side}, pen);
}
