/*
 * Two skills driven by the unit's animation. The slam deals its blow when its hit box touches a
 * victim. The spit waits for the `skill` event, launches a bullet, and leaves the rest to the
 * bullet's enter callback, which adds the poison effect, deals the direct blow and removes the
 * bullet.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A slow melee enemy that also spits poison.
struct COMPONENT(Soggoth, NormalEnemy) {};

// Slams its tentacles down.
struct COMPONENT(SoggothSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};

// Spits poison straight ahead.
struct COMPONENT(SoggothSkill1, ISkillActive) {
    FIELD(Ref<const IEffect>, poisionEffect);
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<SceneObject>, startPosBullet);
    FIELD(float, damage_poision_percent);  // damage of each poison tick, in percent of the unit's damage
    FIELD(float, poision_time);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill) return;
        Vector2 start = startPosBullet->Position();
        IBullet& shot = GamePlayUtility::GetAndInitBullet(*myBullet,
                                                          {.attacker = unit,
                                                           .startPosition = start,
                                                           .endPosition = start + unit->Direction() * 30,
                                                           .onEnter = {this, &SoggothSkill1::HandleOnBulletTrigger}});
        shot.Object().SetLocalRotation(0);
    }
    void HandleOnBulletTrigger(IBullet& shot, DynamicUnit* victim) {
        // Worked out on impact, so it uses the unit's damage at that moment and not at launch.
        // With a damage of 200 and a percent of 15, each tick is 200 * 15 / 100 = 30.
        float tick = unit->Damage() * damage_poision_percent / 100;
        GamePlayUtility::GetAndInitEffect(*poisionEffect,
                                          {.attacker = unit, .victim = victim, .duration = poision_time, .damage = tick});
        DealBlow(*victim, DamageType::Magic, AttackType::Skill_1);
        // Ends the shot at its first victim, so it does not fly on and poison others.
        shot.Dispose();
    }
};
