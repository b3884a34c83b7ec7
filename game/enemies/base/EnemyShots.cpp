#include "game/enemies/base/EnemyShots.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

void EnemyShots::Straight(DynamicUnit& unit, const IBullet& bullet, Vector2 aimStart, OnEnter onEnter) {
    Vector2 way(unit.Direction().x, unit.isGrounded ? 0.f : -1.f);
    const DynamicUnit* target = unit.target.Get();
    bool isOnLedge = target && target->isGrounded && target->Position().y > aimStart.y;
    if (isOnLedge && unit.IsFaceTarget()) way = (target->MiddlePosition() - aimStart).Normalized();
    Vector2 end = aimStart + way * unit.Range();
    GamePlayUtility::GetAndInitBullet(
        bullet, {.attacker = unit, .endPosition = end, .onEnter = std::move(onEnter), .canTriggerFinish = true});
}

void EnemyShots::Orb(BaseEnemy& unit, float damageShare) {
    if (!unit.target) return;
    auto hit = [](BaseEnemy& self, float share, IBullet& orb, DynamicUnit* victim) {
        if (victim) {
            victim->TakeDamage({self.Damage() * share, DamageType::Magic, AttackType::ComboNormal, self, true});
            if (MathUtility::RandomRate(self.rate_do_get_hurt)) self.DoKnockByData(*victim, 0);
        }
        orb.Dispose();
    };
    Vector2 end = GamePlayUtility::CalculatorPositionEnd(unit.BulletPosition(), unit.target->MiddlePosition(), 30);
    IBullet& orb = GamePlayUtility::GetAndInitBullet(*unit.bullet,
                                                     {.attacker = unit, .endPosition = end, .onEnter = {unit, hit, damageShare}});
    orb.Object().SetRotation(0);
}
