/*
 * A melee enemy with five skills, from a poison rain to a pounce that leaves a poison pool. Poison
 * links them: the rain and the counter-attack apply it, and the pounce hits harder on a victim
 * that has it. The leap is a chain of animations in which each hit box contact selects the next
 * step. The pounce spreads its work over several callbacks that share the pool's position, from
 * the start of the skill through the landing to a delayed spawn.
 */
#include "engine/core/Templates.hpp"
#include "game/battle/triggers/PoisonTrap.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/base/BaseRainSkill.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// When the second strike of its normal attack hits anybody, the player's hero is knocked back.
struct COMPONENT(AsylumDemon, NormalEnemy) {
    FIELD(MoveData, moveAttack);

    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // `indexHitBox` counts from 0, so 1 is the second strike.
        if (IsAnimation(attack) && indexHitBox == 1 && Player()) DoKnockByData(*Player(), 0);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (type == attack && event == AnimationEventType::move) DoMoveAddForce(moveAttack);
    }
};

// A rain of poison.
struct COMPONENT(AsylumDemonSkill0, BaseRainSkill) {
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) override {
        // The rain passes over units that are not heroes, without damage or poison.
        if (!victim || !GamePlayUtility::IsHero(victim->unitType)) return;
        victim->TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        victim->DoPoison(unit.Get());
    }
};

// A poisonous counter-attack against an attacking target.
struct COMPONENT(AsylumDemonSkill1, ISkillActive) {
    bool IsUsable() const override { return unit->target && unit->target->IsAttacking(); }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_1, unit});
        victim.DoPoison(unit.Get());
    }
};

// A leap that rams a hero on the ground ("skill_2_1") or pulls down a hero in the air ("skill_2_2").
struct COMPONENT(AsylumDemonSkill2, ISkillActive) {
    FIELD(float, hight, 2);

    float GetTimeOut() const override { return 11; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(0);
    }
    // The current animation tells which phase the contact belongs to: `skill_2` is the leap itself
    // and branches in `Catch`, `skill_2_1` continues with the second move, and `skill_2_2` pulls
    // down on its second hit box only.
    void OnHitBox(DynamicUnit& victim) override {
        if (unit->IsAnimation(AnimationType::skill_2)) Catch(victim);
        else if (unit->IsAnimation(AnimationType::skill_2_1)) DoMove(1);
        else if (unit->IsAnimation(AnimationType::skill_2_2) && indexHitBox == 1) PullDown(victim);
    }

    void Catch(DynamicUnit& victim) {
        // With `hight` at 2, a hero at y = 5 and the unit at y = 2.5 differ by 2.5, which counts
        // as high; a difference of exactly 2 does not.
        bool isHigh = Player() && Player()->Position().y - unit->Position().y > hight;
        // In the high case the damage is left to `PullDown`, so the catch itself only knocks.
        if (!isHigh) Hurt(victim);
        DoKnock(victim, isHigh ? 2 : 1);
        if (unit->isDead) return;  // killed by reflected damage
        unit->SetAnimation(isHigh ? AnimationType::skill_2_2 : AnimationType::skill_2_1);
        // Stops what is left of the leap, so the next phase starts from the place of the catch.
        unit->SetVelocity({});
    }
    void PullDown(DynamicUnit& victim) {
        Hurt(victim);
        DoKnock(victim, 0);
        // Puts the victim at the unit's own height, straight below or above where the hero is.
        if (Player()) victim.SetPosition({Player()->Position().x, unit->Position().y});
    }
    void Hurt(DynamicUnit& victim) { victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_2, unit}); }
};

// A strike along the ground, only used while the hero is less than `heigh` metres higher.
struct COMPONENT(AsylumDemonSkill3, ISkillActive) {
    FIELD(float, heigh, 2);

    bool IsUsable() const override { return Player() && Player()->Position().y - unit->Position().y < heigh; }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_3); }
};

// Pounces on the hero, with more damage if the hero is poisoned, and leaves a pool of poison.
struct COMPONENT(AsylumDemonSkill4, ISkillActive) {
    FIELD(float, height, 5);
    FIELD(float, timeMove);
    FIELD(std::vector<float>, animationX);
    FIELD(std::vector<float>, animationY);
    FIELD(float, timeDelaySpawnPoison, 0.5f);
    FIELD(Ref<const PoisonTrap>, poisonTrapTemplate);
    float duration = 0, hpBurnPerSec = 0;
    Vector2 poolPosition;
    Routine pendingPool;

    void OnSetData(Hook) override {
        duration = GetValue(CustomStatKeyType::time);
        hpBurnPerSec = GetValue(CustomStatKeyType::rate);
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Stores the height before the pounce lifts the unit, so that the pool appears at the
        // level where the skill started.
        poolPosition.y = unit->Position().y;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill || !Player()) return;
        unit->UpdateFlip();
        // The horizontal aim is taken only now, at the event. The pool later uses this same x,
        // even if the hero has moved on.
        poolPosition.x = Player()->Position().x;
        unit->DoMoveSkillCurve({poolPosition.x, unit->Position().y + height}, timeMove, {this, &AsylumDemonSkill4::Land},
                               animationX, animationY);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // A base damage of 100 becomes 170 against a poisoned victim.
        float damage = totalDamage() * (victim.HasEffect(EffectType::Poison) ? 1.7f : 1);
        victim.TakeDamage({damage, DamageType::Physic, AttackType::Skill_4, unit});
        DoKnock(victim, 0);
    }
    // The pool is still pending for a while after the landing. Stopping it here keeps a cancelled
    // skill from spawning one.
    void OnCancel(Hook) override { pendingPool.Stop(); }

    void Land(Vector2, bool isComplete) {
        // A pounce that was cut short leaves no pool.
        if (isComplete) pendingPool = Delay(timeDelaySpawnPoison, {this, &AsylumDemonSkill4::SpawnBurnTrap});
    }
    void SpawnBurnTrap() {
        PoisonTrap& pool = Templates::Spawn(*poisonTrapTemplate);
        pool.SetPosition(poolPosition);
        pool.Init(*unit, duration, hpBurnPerSec);
    }
};
