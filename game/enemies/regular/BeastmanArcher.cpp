#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BoltEnemy.hpp"

// Shoots an arrow at every event of the animation "attack", so that animation must have one event for each arrow.
struct COMPONENT(BeastmanArcher, BoltEnemy) {
    CHILD(SceneObject, target_fx_attack);

    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        if (IsAnimation(attack)) FireBolt(EnemyShots::Aim(*this));
    }
};

// Leaps back from a hero who has come close, and shoots.
struct COMPONENT(BeastmanArcherSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, bullet);
    FIELD(float, DistanceTarget, 2);
    FIELD(Vector2, Dodge);  // the leap back; x is backwards

    bool IsUsable() const override { return unit->TargetIsValid() && unit->DistanceTarget() < DistanceTarget; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill)) return;
        if (event == AnimationEventType::skill)
            EnemyShots::Straight(*unit, *bullet, unit->BulletPosition(), {this, &BeastmanArcherSkill0::HandleOnEnter});
        if (event != AnimationEventType::move_back) return;
        unit->UpdateFlip();
        unit->AddForceUnit({-unit->Direction().x * Dodge.x, Dodge.y}, 1);
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, DamageType::Physic, AttackType::Skill_0);
    }
};
