/*
 * A crossbow enemy that turns some of its normal attacks into double shots, and a skill that
 * combines a shot with a hop. The choice is made where the animation is requested, so the event
 * handler only has to look at which animation is playing. Bolts report their hits to `OnBoltHit`,
 * and the skill's shot has its own callback.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BoltEnemy.hpp"

// Every event of his attack animations fires a bolt, so each animation has one event. "attack_1" adds a delayed bolt.
struct COMPONENT(VampireCrossbowman, BoltEnemy) {
    FIELD(float, RateDoubleAttack, 30);
    FIELD(float, DamagePercent, 70);
    FIELD(float, timeDelayAttackSecond, 0.2f);

    void SetAnimation(AnimationRequest request) override {
        // Only requests for `attack` are rolled, so other animations pass through unchanged.
        if (request.type == attack && MathUtility::RandomRate(RateDoubleAttack)) request.type = attack_1;
        BoltEnemy::SetAnimation(std::move(request));
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        if (!IsAnimation(attack) && !IsAnimation(attack_1)) return;
        Vector2 aim = EnemyShots::Aim(*this);
        FireBolt(aim);
        // The aim is bound now, so the second bolt goes for the same point as the first, even if
        // the target has moved.
        if (IsAnimation(attack_1)) Delay(timeDelayAttackSecond, {this, &VampireCrossbowman::FireBolt, aim});
    }
    void OnBoltHit(DynamicUnit& victim) override {
        // Applies to both bolts of a double shot. A damage of 200 at 70 percent gives 140.
        victim.TakeDamage({Damage() * DamagePercent / 100, damageType, attackType, this, true});
    }
};

// A bolt in an arc, and a hop backwards.
struct COMPONENT(VampireCrossbowmanSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, bullet);
    FIELD(Vector2, Dodge);

    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill_0) && !unit->IsAnimation(AnimationType::skill_0_1)) return;
        // Negating x sends him away from where he faces, while `Dodge.y` supplies the lift.
        if (event == AnimationEventType::move_back) unit->AddForceUnit({-unit->Direction().x * Dodge.x, Dodge.y}, 1);
        if (event == AnimationEventType::skill)
            EnemyShots::Straight(*unit, *bullet, unit->BulletPosition(),
                                 {this, &VampireCrossbowmanSkill0::HandleOnBulletTrigger});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) victim->TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};
