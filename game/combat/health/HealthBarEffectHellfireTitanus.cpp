/*
 * Shows or hides the bar together with its power gauge, which is emptied both times.
 */
#include "game/combat/health/HealthBarEffectHellfireTitanus.hpp"

REGISTER(HealthBarEffectHellfireTitanus);

void HealthBarEffectHellfireTitanus::SetActivePower(bool isActive) {
    bar->showsPower = isActive;
    SetPower(0);
    bar->SetEnabled(isActive);
}
