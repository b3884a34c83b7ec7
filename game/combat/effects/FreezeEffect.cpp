/*
 * Holds the animation of a grounded victim still for as long as the stun runs, then lets it play
 * again and can start one more effect on the same victim.
 */
#include "game/combat/effects/FreezeEffect.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(FreezeEffect);

bool FreezeEffect::CheckCanApply() const {
    return StunEffect::CheckCanApply() && effectData.victim->isGrounded && !effectData.victim->isFlyable;
}
void FreezeEffect::OnApply(Hook) { effectData.victim->SetImmune(true, effectData.duration); }
void FreezeEffect::OnLateUpdate(Hook) { effectData.victim->unitAnimation->SetAnimationSpeed(0); }
void FreezeEffect::OnRevoke(Hook) {
    IAnimation& animation = *effectData.victim->unitAnimation;
    // Only a speed that is still 0 is reset, so a speed that other code has set since the last
    // late update is kept.
    if (animation.AnimationSpeed() == 0) animation.SetAnimationSpeed(1);
    effectData.victim->SetImmune(false);
    if (explodeEffect) GamePlayUtility::GetAndInitEffect(*explodeEffect, {.victim = effectData.victim});
}
