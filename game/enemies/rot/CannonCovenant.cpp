/*
 * A melee enemy with two cannon skills. The normal attack adds an impact effect on the player, and
 * an animation event pushes the unit backwards. The first skill hurts through its hit box, the
 * second launches a ball whose callback deals the damage and the knock.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Strikes with his cannon, and recoils when he fires it.
struct COMPONENT(CannonCovenant, NormalEnemy) {
    FIELD(Ref<const IEffect>, fxImpact);

    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // The base class has already handled the hit. The effect is placed on the player,
        // whichever unit was the victim.
        if (IsAnimation(attack) && Player())
            GamePlayUtility::GetAndInitEffect(*fxImpact, {.position = Player()->MiddlePosition()});
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // Pushes against the facing direction, on the horizontal axis only. The animation type is
        // not tested, so any animation with this event recoils.
        if (event == AnimationEventType::slide_back) AddForceUnit({-Direction().x, 0}, 400);
    }
};

// A strike with the cannon.
struct COMPONENT(CannonCovenantSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// A shot from the cannon.
struct COMPONENT(CannonCovenantSkill1, ISkillActive) {
    FIELD(Ref<const IBullet>, myBullet);
    float rate = 0;  // added to the share of armor that counts: a negative value pierces it

    // Read from the skill's data here and then passed along with each hit, so a ball has no copy
    // of its own.
    void OnSetData(Hook) override { rate = GetValue(CustomStatKeyType::rate); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill) return;
        IBullet& ball = GamePlayUtility::GetAndInitBullet(*myBullet,
                                                          {.attacker = unit,
                                                           .endPosition = unit->BulletPosition() + unit->Direction() * 30,
                                                           .onEnter = {this, &CannonCovenantSkill1::HandleOnBulletTrigger},
                                                           .canTriggerFinish = true});
        // Set after the launch, so it replaces whatever rotation the ball had received by then.
        ball.Object().SetRotation(0);
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        // The callback can be called without a victim, in which case there is nobody to hurt or
        // knock.
        if (!victim) return;
        victim->TakeDamage({.damage = totalDamage(),
                            .damageType = DamageType::Physic,
                            .attackType = AttackType::Skill_1,
                            .attacker = unit,
                            .armorPenetrationPercent = rate});
        DoKnock(*victim, 0);
    }
};
