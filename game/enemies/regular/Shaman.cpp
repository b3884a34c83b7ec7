#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Throws an orb with each stroke of its staff.
COMPONENT(Shaman, BaseEnemy) {
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BaseEnemy::HandleOnAnimationEvent(type, event);
        if (event != AnimationEventType::attack_range || !bullet) return;
        Vector2 aim = target ? target->MiddlePosition() : BulletPosition() + Direction() * 15;
        GamePlayUtility::GetAndInitBullet(
            *bullet,
            {.attacker = this, .endPosition = aim, .onEnter = {this, &Shaman::HandleOnBulletTrigger}, .canTriggerFinish = true});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit * victim) {
        if (victim) victim->TakeDamage({DamageRandom(), damageType, attackType, this});
    }
};

COMPONENT(ShamanMiniBossSkill0, ISkillActive) {};
