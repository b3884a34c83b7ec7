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
    // Some units keep their animation when an attack is cancelled.
    if (victim.IsAnimation(AnimationType::stun)) victim.DoIdle(true);
}
