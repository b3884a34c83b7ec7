#pragma once
#include "engine/ui/Widget.hpp"

// The screen's edges turn red for a moment when the hero is hit, and throb as long as he is close to death.
struct COMPONENT_BASE(UIGetHit, Component) {
    FIELD(float, timeShowGetHit, 0.4f);
    FIELD(float, timeCooldown, 0.5f);  // between two flashes
    FIELD(float, strength, 0.75f);
    PART(Widget, widget);

    void ShowGetHit();
    bool isInDanger = false;

    void OnUpdate(Hook) override;

private:
    double timeHit = -10, timeBeat = 0;  // of the heart
};
