/*
 * Switches the smoke by its emission rate alone; at rate 0 the particle system keeps looping.
 */
#include "game/combat/props/SetProperties.hpp"

REGISTER(SetProperties);

void SetProperties::OnStart(Hook) {
    // Smoke that was requested before the start must not be cut off here.
    if (!activation.IsRunning()) HideSmokeVfx();
}

void SetProperties::ShowSmokeVfx() {
    if (!Object().IsActive()) return;
    Emit(rate);
    activation = Delay(activeTime, {this, &SetProperties::HideSmokeVfx});
}

void SetProperties::Emit(int perMetre) {
    ps->rateByDistance = float(perMetre);
    ps->loop = true;
    if (!ps->IsPlaying()) ps->Play();
}
