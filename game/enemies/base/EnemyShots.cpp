#include "game/enemies/base/EnemyShots.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// The steepest slope of a shot, in metres up or down for each metre ahead. A steeper one would not fit the aiming pose.
constexpr float steepest = 0.75f;

// The slope of a shot at the target. Zero if a level shot hits, so that a hero on the same ground can jump over it.
static float SlopeTo(const DynamicUnit& target, Vector2 start) {
    constexpr float halfBody = 0.6f;
    Vector2 way = target.MiddlePosition() - start;
    return std::abs(way.y) < halfBody ? 0 : way.y / std::max(std::abs(way.x), 0.1f);
}

// Straight ahead, or falling by 45 degrees from the air.
static Vector2 Ahead(const DynamicUnit& unit) { return {unit.Direction().x, unit.isGrounded ? 0.f : -1.f}; }

Vector2 EnemyShots::Aim(const DynamicUnit& unit) {
    const DynamicUnit* target = unit.target.Get();
    Vector2 start = unit.BulletPosition(), way = Ahead(unit);
    if (unit.isGrounded && target && target->isGrounded && unit.IsFaceTarget())
        way.y = Clamp(SlopeTo(*target, start), -steepest, steepest);
    return start + way * unit.Range();
}

bool EnemyShots::CanAim(const DynamicUnit& unit) {
    constexpr float margin = 0.1f;  // a tolerance, since the muzzle moves with the animation
    return std::abs(SlopeTo(*unit.target, unit.BulletPosition())) < steepest - margin;
}

Vector2 EnemyShots::GroundUnder(const DynamicUnit& target) {
    return GamePlayUtility::GetPositionGround(target.Position() + Vector2(0, 0.1f), {0, -1}, 20);
}

void EnemyShots::Straight(DynamicUnit& unit, const IBullet& bullet, Vector2 aimStart, OnEnter onEnter) {
    GamePlayUtility::GetAndInitBullet(bullet,
                                      {.attacker = unit,
                                       .endPosition = aimStart + Ahead(unit) * unit.Range(),
                                       .onEnter = std::move(onEnter),
                                       .canTriggerFinish = true});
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
