/*
 * A rooted enemy that shoots bolts with its normal attack and thorns with its skill. Animation
 * events trigger both, and the hits come back through callbacks that deal the damage; a bolt may
 * also poison. An effect object is shown from initialisation until death.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/ArrowBullet.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BoltEnemy.hpp"

// Cannot move. Fires a bolt at the hero at every event of its attack animation.
struct COMPONENT(Witchtree, BoltEnemy) {
    FIELD(float, PoisionPercent, 35);
    FIELD(Ref<SceneObject>, goFx);

    void OnInit(Hook) override { goFx->SetActive(true); }
    bool CanMove() const override { return false; }
    bool DoDead(const Hit& hit) override {
        // Switched off before the base class handles the death.
        goFx->SetActive(false);
        return BoltEnemy::DoDead(hit);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        // Tests the current animation and not the event, which is why each of its events fires.
        if (!IsAnimation(attack) || !Player()) return;
        Vector2 aim = GamePlayUtility::CalculatorPositionEnd(BulletPosition(), Player()->MiddlePosition(), Range());
        // When the tree is not on the ground, the aim drops by the full range: with a range of 12,
        // the end point lies 12 lower.
        FireBolt(aim - Vector2(0, isGrounded ? 0 : Range()));
    }
    void OnBoltHit(DynamicUnit& victim) override {
        BoltEnemy::OnBoltHit(victim);
        // Rolled separately for each hit, after the base class has handled the bolt.
        if (MathUtility::GetRandom(PoisionPercent)) victim.DoPoison(this);
    }
};

// A volley of homing thorns.
struct COMPONENT(WitchtreeSkill0, ISkillActive) {
    FIELD(std::vector<Ref<SceneObject>>, positions);
    FIELD(Ref<const ArrowBullet>, bullet);
    FIELD(float, timeAutoDestroyBullet, 2);

    void OnTriggerEvent(AnimationEventType event) override {
        // The target is checked once for the whole volley; `SpawnBullet` relies on it.
        if (event != AnimationEventType::skill || !unit->target) return;
        for (const Ref<SceneObject>& start : positions) SpawnBullet(start->Position());
    }
    void SpawnBullet(Vector2 start) {
        // Measured from the unit's own bullet position and not from `start`, so all thorns of a
        // volley get the same end point. It lies at twice the range: 20 away for a range of 10.
        Vector2 direction = (unit->target->MiddlePosition() - unit->BulletPosition()).Normalized();
        ArrowBullet& thorn =
            GamePlayUtility::GetAndInitBullet(*bullet,
                                              {.attacker = unit,
                                               .startPosition = start,
                                               .endPosition = unit->BulletPosition() + direction * (2 * range),
                                               .onEnter = {this, &WitchtreeSkill0::HandleOnBulletAirAttackTrigger},
                                               .canTriggerFinish = true});
        thorn.timeRemain = timeAutoDestroyBullet;
        // A negative x direction mirrors the thorn vertically.
        thorn.Object().SetLocalScale({1, unit->Direction().x});
    }
    void HandleOnBulletAirAttackTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) victim->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_0, unit});
    }
};
