#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// The normal attack is a melee swing; only the skills shoot.
struct COMPONENT(RotServantSlingshot, NormalEnemy) {};

// A shot in an arc that may poison the first unit it hits.
struct COMPONENT(RotServantSlingshotSkill0, ISkillActive) {
    FIELD(Ref<SceneObject>, positionTarget);
    FIELD(Ref<const IBullet>, bullet);
    FIELD(float, PoisionPercent, 35);
    FIELD(float, shotRange, 20);  // distance from positionTarget to the landing point

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move || !IsPlayAnimation()) return;
        Vector2 aim{positionTarget->Position().x + unit->Direction().x * shotRange, unit->Position().y};
        GamePlayUtility::GetAndInitBullet(*bullet,
                                          {.attacker = unit,
                                           .endPosition = aim,
                                           .onEnter = {this, &RotServantSlingshotSkill0::HandleOnBulletTrigger},
                                           .canTriggerFinish = true});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        victim->TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit, true});
        if (MathUtility::GetRandom(PoisionPercent)) victim->DoPoison(unit.Get());
    }
};

// A straight shot that pierces all units within the skill's range.
struct COMPONENT(RotServantSlingshotSkill1, ISkillActive) {
    FIELD(Ref<const IBullet>, arrowBullet);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_1) return;
        GamePlayUtility::GetAndInitBullet(*arrowBullet,
                                          {.attacker = unit,
                                           .endPosition = unit->BulletPosition() + unit->Direction() * range,
                                           .onEnter = {this, &RotServantSlingshotSkill1::HandleOnBulletTrigger}});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, DamageType::Magic, AttackType::Skill_1);
    }
};
