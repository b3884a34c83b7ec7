/*
 * Turns all skeleton figures below the unit white, then back after flashTime.
 */
#include "game/combat/ChangeColorUnit.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"

REGISTER(ChangeColorUnit);

constexpr float flashTime = 0.2f;

static void SetWhite(const Component& unit, float white) {
    for (SkeletonAnimation& figure : unit.Object().GetAllInChildren<SkeletonAnimation>()) figure.white = white;
}
void ChangeColorUnit::ChangeStartEffect() {
    SetWhite(*this, 1);
    Delay(flashTime, {this, &ChangeColorUnit::EndFlash});
}
// Looks the figures up again, so one added during the flash is reset, too.
void ChangeColorUnit::EndFlash() { SetWhite(*this, 0); }
