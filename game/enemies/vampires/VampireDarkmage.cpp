/*
 * A caster whose skill bolt starts a timed life drain, and the enemy that owns the skill. The
 * bolt's callback starts a coroutine, which checks the hero anew before each drain. The enemy
 * finds the skill among its children at initialisation, and stops the running drain when certain
 * knocks hit it.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BoltEnemy.hpp"

// A bolt whose hit drains the hero three times, a second apart, and heals the caster.
struct COMPONENT(VampireDarkmageSkill0, ISkillActive) {
    FIELD(Ref<const IBullet>, bullet);
    // Tells whether the bolt of the current cast has already hit; reset at each start of the
    // skill.
    bool isHitBoxVampire = false;
    UnitType unitType = UnitType::None;  // the hero when the skill began; other heroes are not drained
    Routine drains;

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        isHitBoxVampire = false;
        if (Player()) unitType = Player()->unitType;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill_0)) return;
        // Returns to idle only if the bolt has not hit. After a hit, the animation is left to go
        // on.
        if (event == AnimationEventType::back_to_idle && !isHitBoxVampire) unit->SetAnimation(AnimationType::idle);
        if (event == AnimationEventType::skill_0)
            EnemyShots::Straight(*unit, *bullet, unit->BulletPosition(), {this, &VampireDarkmageSkill0::HandleOnBulletTrigger});
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit*) {
        isHitBoxVampire = true;
        // Keeps the handle of the coroutine, so that `StopLifeSteal` can end it between two
        // drains.
        drains = Drain();
    }
    // The first drain is immediate and the loop adds two, so they fall at 0, 1 and 2 seconds after
    // the hit.
    Routine Drain() {
        DoSkill();
        for (int repeat = 0; repeat < 2; repeat++) {
            co_await Seconds(1);
            DoSkill();
        }
    }
    void DoSkill() {
        DynamicUnit* hero = Player();
        // A drain that fails this test is skipped and not made up for: a hero who is immortal at
        // second 1 can still be drained at second 2.
        if (!hero || hero->unitType != unitType || hero->IsSkilling() || hero->IsImmortal()) return;
        Hit hit{totalDamage(), DamageType::Magic, AttackType::Skill_0, unit};
        hero->TakeDamage(hit);
        // The heal uses the damage that the hero calculates for this hit, not the raw total. The
        // caster may have died from dealing the damage, so its state is tested afterwards.
        if (!unit->isDead) unit->DoLifeSteal(hero->CalculateDamage(hit.damage, hit));
    }
    void StopLifeSteal() { drains.Stop(); }
};

struct COMPONENT(VampireDarkmage, BoltEnemy) {
    Ref<VampireDarkmageSkill0> skill0;

    void OnInit(Hook) override { skill0 = Object().GetInChildren<VampireDarkmageSkill0>(); }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        if (type == attack && event == AnimationEventType::attack) FireBolt(EnemyShots::Aim(*this));
    }
    // Replaces the damage type of the normal attack with magic.
    void OnBoltHit(DynamicUnit& victim) override { victim.TakeDamage({Damage(), DamageType::Magic, attackType, this, true}); }

    void DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) override {
        BoltEnemy::DoKnockBase(attacker, direction, type, strength);
        StopLifeSteal(type);
    }
    void DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override {
        BoltEnemy::DoKnockBaseXY(attacker, direction, type, strengthX, strengthY);
        StopLifeSteal(type);
    }
    // Both knock overrides end here. Knock types outside this list leave the drain running.
    void StopLifeSteal(KnockoutType type) {
        if (type == KnockoutType::KnockDown || type == KnockoutType::Knock_Curve_Normal ||
            type == KnockoutType::Knock_Curve_Hard || type == KnockoutType::Knock_Curve_Medium)
            skill0->StopLifeSteal();
    }
};
