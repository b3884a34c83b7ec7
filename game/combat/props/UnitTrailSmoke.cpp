/*
 * Plays the trail at a position and schedules its stop, after an optional delay.
 */
#include "game/combat/props/UnitTrailSmoke.hpp"

REGISTER(UnitTrailSmoke);

void UnitTrailSmoke::Show(Vector2 position, float time, float delayTime) {
    if (delayTime > 0) {
        // The delayed call passes a delay of 0, so that it plays the trail instead of waiting
        // again.
        Delay(delayTime, {this, &UnitTrailSmoke::Show, position, time, 0.f});
        return;
    }
    SetPosition(position);
    SetActiveParticle(true);
    Delay(time, {this, &UnitTrailSmoke::SetActiveParticle, false});
}

void UnitTrailSmoke::SetActiveParticle(bool isActive) {
    if (isActive) particle->Play();
    else particle->Stop();
}
