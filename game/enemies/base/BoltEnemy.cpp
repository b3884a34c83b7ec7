/*
 * Shoots the unit's bullet at a given point and passes a unit that it hits to OnBoltHit, which
 * subclasses can override.
 */
#include "game/enemies/base/BoltEnemy.hpp"

#include "game/combat/GamePlayUtility.hpp"

void BoltEnemy::FireBolt(Vector2 aim) {
    GamePlayUtility::GetAndInitBullet(
        *bullet,
        {.attacker = this, .endPosition = aim, .onEnter = {this, &BoltEnemy::HandleOnBulletTrigger}, .canTriggerFinish = true});
}

void BoltEnemy::HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
    // A contact without a unit deals no damage.
    if (victim) OnBoltHit(*victim);
}
void BoltEnemy::OnBoltHit(DynamicUnit& victim) { victim.TakeDamage({Damage(), damageType, attackType, this, true}); }
