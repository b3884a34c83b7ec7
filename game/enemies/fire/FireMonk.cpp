/*
 * Gives the monk a delayed ground attack besides the bolts of FireCaster. The event skill_0 shows
 * the warning and starts a timer, Erupt then places a bullet as the damage area, and the bullet's
 * onEnter callback deals the damage.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/fire/FireCaster.hpp"

struct COMPONENT(FireMonk, FireCaster) {};

// Marks the ground under the hero, where a pillar of fire erupts a moment later.
struct COMPONENT(FireMonkSkill0, ISkillActive) {
    FIELD(Ref<const IEffect>, effect);  // the warning before the pillar
    FIELD(Ref<const IEffect>, effectExplot);
    FIELD(Ref<const IBullet>, boxBullet);
    FIELD(Vector2, BoxBulletSize);
    FIELD(float, timeDelay, 1);
    float timeBox = 0;

    void OnSetData(Hook) override { timeBox = GetValue(CustomStatKeyType::time); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_0 || !IsPlayAnimation() || !Player()) return;
        // Takes the hero's x but the monk's own height. The place is bound into the delayed call,
        // so the hero can step away before the pillar comes.
        Vector2 positionEffect{Player()->Position().x, unit->Position().y};
        GamePlayUtility::GetAndInitEffect(*effect, {.position = positionEffect, .isLeft = unit->IsLeft()});
        Delay(timeDelay, {this, &FireMonkSkill0::Erupt, positionEffect});
    }
    void Erupt(Vector2 place) {
        GamePlayUtility::GetAndInitBullet(*boxBullet,
                                          {.attacker = unit,
                                           .startPosition = place,
                                           .onEnter = {this, &FireMonkSkill0::HandleOnLaserEnter},
                                           .size = BoxBulletSize,
                                           .timeTrigger = timeBox});
        GamePlayUtility::GetAndInitEffect(*effectExplot, {.position = place});
    }
    void HandleOnLaserEnter(IBullet&, DynamicUnit* victim) {
        if (!victim || victim->isDead) return;
        // With a Damage() of 40, a victim who is already burning takes 20 more.
        float bonus = victim->HasEffect(EffectType::Burn) ? unit->Damage() / 2 : 0;
        victim->TakeDamage({totalDamage() + bonus, DamageType::Magic, AttackType::Skill_0, unit});
    }
};
