/*
 * Sets the widget's opacity to the stronger of a fading hit flash and, in danger, a throb between
 * 0.25 and 0.55.
 */
#include "game/battle/UIGetHit.hpp"

REGISTER(UIGetHit);

void UIGetHit::ShowGetHit() {
    // Hits within timeCooldown do not restart the flash.
    if (Clock::now - timeHit >= timeCooldown) timeHit = Clock::now;
}

void UIGetHit::OnUpdate(Hook) {
    float flash = strength * (1 - Clamp(float(Clock::now - timeHit) / timeShowGetHit, 0, 1));
    float throb = isInDanger ? 0.4f + 0.15f * float(std::sin(Clock::now * 5)) : 0;
    widget->opacity = std::max(flash, throb);
}
