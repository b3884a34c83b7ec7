/*
 * Stuns only a grounded victim that is not flyable, keeps it immune meanwhile, and on ending lifts
 * the immunity before it spawns the optional explosion on that victim.
 */
#include "game/combat/FreezeEffect.hpp"

#include "game/combat/DynamicUnit.hpp"
#include "game/combat/GamePlayUtility.hpp"

REGISTER(FreezeEffect);

bool FreezeEffect::CheckCanApply() const {
    return StunEffect::CheckCanApply() && effectData.victim->isGrounded && !effectData.victim->isFlyable;
}
void FreezeEffect::OnApply(Hook) { effectData.victim->SetImmune(true, effectData.duration); }
void FreezeEffect::OnRevoke(Hook) {
    effectData.victim->SetImmune(false);
    if (explodeEffect) GamePlayUtility::GetAndInitEffect(*explodeEffect, {.victim = effectData.victim});
}
