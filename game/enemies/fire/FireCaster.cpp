/*
 * Shoots a bolt at the event attack, and may add a burn to the damage when the bolt hits.
 */
#include "game/enemies/fire/FireCaster.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"

void FireCaster::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    BoltEnemy::HandleOnAnimationEvent(type, event);
    if (type == attack && event == AnimationEventType::attack) FireBolt(EnemyShots::Aim(*this));
}

void FireCaster::OnBoltHit(DynamicUnit& victim) {
    victim.TakeDamage({Damage(), DamageType::Magic, attackType, this, true});
    if (!MathUtility::RandomRate(rateBurn)) return;
    const ConfigConstants& constants = ConfigConstants::Instance();
    // The burn scales with the victim, not with the caster: for a maximum health of 500 and a
    // factor of 0.02, its damage is 10.
    EffectData burn{.attacker = this,
                    .victim = victim,
                    .duration = constants.TimeBurnEffectDefault,
                    .damage = victim.MaxHealth() * constants.DamagePercectBurnEffectDefault};
    if (burnFx) GamePlayUtility::GetAndInitEffect(*burnFx, burn);
    else GamePlayUtility::GetAndInitEffect("Effect/BurnEffect", burn);
}
