/*
 * Sets the opacity of the screen's edges from two sources, a fading flash after a hit and a pulse
 * in danger; the stronger one wins.
 */
#include "game/battle/hud/UIGetHit.hpp"

#include "game/core/sound/GameSound.hpp"

REGISTER(UIGetHit);

void UIGetHit::ShowGetHit() {
    if (Clock::now - timeHit < timeCooldown) return;
    timeHit = Clock::now;
    GameSound::PlaySoundByPath("Audio/Common/SFX_Hurt");
}

void UIGetHit::OnUpdate(Hook) {
    float flash = strength * (1 - Clamp(float(Clock::now - timeHit) / timeShowGetHit, 0, 1));
    constexpr double beat = 1.2;  // seconds between two pulses
    if (isInDanger && Clock::now >= timeBeat + beat) {
        timeBeat = Clock::now;
        GameSound::PlaySoundByPath("Audio/Common/SFX_Heart");
    }
    // Swings from 0.55 on the beat down to 0.25 halfway, 0.6 seconds later.
    float throb = isInDanger ? 0.4f + 0.15f * float(std::cos((Clock::now - timeBeat) * 6.2831853 / beat)) : 0;
    widget->opacity = std::max(flash, throb);
}
