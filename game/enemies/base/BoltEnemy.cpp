#include "game/enemies/base/BoltEnemy.hpp"

#include "game/combat/GamePlayUtility.hpp"

Vector2 BoltEnemy::AimPoint(const DynamicUnit& unit, Vector2 direction) {
    return unit.BulletPosition() + direction * unit.Range() - Vector2(0, unit.isGrounded ? 0 : unit.Range());
}

void BoltEnemy::FireBolt(Vector2 aim) {
    GamePlayUtility::GetAndInitBullet(
        *bullet,
        {.attacker = this, .endPosition = aim, .onEnter = {this, &BoltEnemy::HandleOnBulletTrigger}, .canTriggerFinish = true});
}

void BoltEnemy::HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
    if (victim) OnBoltHit(*victim);
}
