#pragma once
#include "engine/ui/Widget.hpp"

// The screen's edges flash red when the hero is hit, and pulse while the hero's health is low.
struct COMPONENT_BASE(UIGetHit, Component) {
    FIELD(float, timeShowGetHit, 0.4f);
    FIELD(float, timeCooldown, 0.5f);  // shortest time between two flashes, in seconds
    FIELD(float, strength, 0.75f);
    PART(Widget, widget);

    void ShowGetHit();
    bool isInDanger = false;

    void OnUpdate(Hook) override;

private:
    double timeHit = -10, timeBeat = 0;  // start of the last flash and of the last pulse
};
