#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BoltEnemy.hpp"

// Shoots poisoned bolts: one for every event of its animation "attack", whatever the event is.
struct COMPONENT(DemonHavoc, BoltEnemy) {
    FIELD(Ref<SceneObject>, targetAttack);  // the muzzle
    FIELD(Ref<const IEffect>, poisionEffect);
    FIELD(float, damage_poision_percent, 0.15f);  // damage of each poison tick, as a fraction of the unit's damage
    FIELD(float, poision_time, 5);

    Vector2 BulletPosition() const override { return targetAttack->Position(); }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        if (IsAnimation(attack)) FireBolt(EnemyShots::Aim(*this));
    }
    void OnBoltHit(DynamicUnit& victim) override {
        victim.TakeDamage({Damage(), DamageType::Magic, attackType, this, true});
        if (HasEffect(EffectType::Blind)) return;
        float tick = Damage() * damage_poision_percent;
        GamePlayUtility::GetAndInitEffect(*poisionEffect,
                                          {.attacker = this, .victim = victim, .duration = poision_time, .damage = tick});
    }
};

// Uses its club against a hero who has come close.
struct COMPONENT(DemonHavocSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};
