#include "game/combat/effects/StunEffect.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(StunEffect);

void StunEffect::OnApply(Hook) {
    DynamicUnit& victim = *effectData.victim;
    victim.SetStatus(StatusType::Stun, true);
    victim.CancelAttack(true);
    victim.SetAnimation({AnimationType::stun, true});
}
void StunEffect::OnRevoke(Hook) {
    DynamicUnit& victim = *effectData.victim;
    victim.SetStatus(StatusType::Stun, false);
    victim.CancelAttack(true);
    // Ends the stun animation, which CancelAttack does not end for all units.
    if (victim.IsAnimation(AnimationType::stun)) victim.DoIdle(true);
}
