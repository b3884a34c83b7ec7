/*
 * Defines a gargoyle with a leap, an armoured form and a thrown shard, plus the AI that prefers
 * the form when it is staggered. The unit and GargoyleSkill1 are tied together: the skill's flags
 * decide the damage and immunity of the unit, and the unit's SetAnimation turns a death during the
 * form into an explosion. The leap switches AI and gravity off in Rise and on again in Land.
 */
#include <numbers>

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Leaps over a distant hero and lands behind the hero.
struct COMPONENT(GargoyleSkill0, ISkillActive) {
    FIELD(float, minRange, 10);
    FIELD(float, positionAirY);  // height of the rise
    FIELD(float, offsetTarget, 5);
    FIELD(float, moveSpeedAir, 20);
    Vector2 positionTarget;

    bool IsUsable() const override {
        return unit->target && (unit->target->Position() - unit->Position()).Length() > minRange && Player() &&
            Player()->isGrounded;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::jump) Rise();
        if (event == AnimationEventType::fall) Land();
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, DamageType::Physic, AttackType::Skill_0, !Player() || Player()->isGrounded ? 0 : 1);
    }

private:
    void Rise() {
        unit->SetCanAI(false, GetTimeOut());
        // The landing point is fixed at take-off: facing right with the hero at x = 12, an offset
        // of 5 gives 17. Without a hero the gargoyle comes down where it started.
        positionTarget = Player() ? Player()->Position() + unit->Direction() * offsetTarget : unit->Position();
        unit->SetCanGravityScale(false, GetTimeOut());
        unit->DoMoveSkillPhysic(unit->Position() + Vector2(0, positionAirY), moveSpeedAir);
    }
    void Land() {
        // The rise must be stopped first, or it could go on pulling the unit away from the landing
        // point.
        unit->StopMoveSkillPlysic();
        unit->SetPosition(positionTarget);
        unit->SetCanGravityScale(true);
        unit->SetCanAI(true);
    }
};

// The armoured form, which the gargoyle takes once, below 40 % health. It is healed when the form ends.
struct COMPONENT(GargoyleSkill1, ISkillActive) {
    bool isPlayinSkill = false;  // while true, the gargoyle takes less damage; reset when the skill is cancelled
    bool currentImmune = false;  // while true, the gargoyle is immune; stays true even if the skill is cancelled
    // Cleared by the first use and not set again, which limits the form to once.
    bool canSkill = true;
    float time = 2.5f;
    float health = 0.7f;  // healed fraction of its maximum health

    void OnSetData(Hook) override {
        time = GetValue(CustomStatKeyType::time);
        health = GetValue(CustomStatKeyType::health);
    }
    bool IsUsable() const override { return unit->HealthPercent() < 0.4f && canSkill; }
    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + FormTime(); }
    // The timer in endForm keeps running, so EndForm still heals the gargoyle and lifts the
    // immunity later.
    void OnCancel(Hook) override { isPlayinSkill = false; }

    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        isPlayinSkill = currentImmune = true;
        canSkill = false;
        // Both values are read at the start of the form: armour 50 and resistance 30 give an
        // armour value of 100 and a resistance cut of 15.
        GamePlayUtility::GetAndInitEffect("Effect/ArmorEffect", {.victim = unit, .duration = time, .value = 2 * unit->Armor()});
        GamePlayUtility::GetAndInitEffect(
            "Effect/ResistanceEffect", {.victim = unit, .duration = time, .value = unit->Resistance() / 2, .isIncrease = false});
        endForm = Delay(FormTime(), {this, &GargoyleSkill1::EndForm});
    }

private:
    // With a time of 2.5 and an animation of 1 second, EndForm runs after 3.5 seconds, while the
    // two effects are given only 2.5.
    float FormTime() const { return time + unit->GetAnimationTime(AnimationType::skill_1_1); }
    void EndForm() {
        if (unit->isDead) return;
        unit->SetAnimation(AnimationType::skill_1_1);
        // With a maximum health of 1000 and a fraction of 0.7, this asks for 700.
        unit->DoLifeSteal(unit->MaxHealth() * health);
        isPlayinSkill = currentImmune = false;
    }
    Routine endForm;
};

// Throws a stone shard at the hero's feet.
struct COMPONENT(GargoyleSkill2, ISkillActive) {
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<SceneObject>, startPos);
    FIELD(float, bulletDir);  // direction of the throw if there is no hero, in degrees from straight down

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::slide_back) DoMove(0);
        if (event != AnimationEventType::skill_2) return;
        // The end point lies ten times as far away as the hero on the same line, so the shard does
        // not stop short in the air.
        if (Player() && !Player()->isDead) return Throw((Player()->Position() - startPos->Position()) * 10);
        float radians = bulletDir * std::numbers::pi_v<float> / 180;
        // Zero degrees points straight down. At 30 degrees, facing right, the way is about (10,
        // -17.3), 20 units long.
        Throw(Vector2(std::sin(radians) * unit->Direction().x, -std::cos(radians)) * 20);
        unit->StopMoveAll();
    }

private:
    void Throw(Vector2 way) {
        GamePlayUtility::GetAndInitBullet(*myBullet,
                                          {.attacker = unit,
                                           .startPosition = startPos->Position(),
                                           .endPosition = startPos->Position() + way,
                                           .onEnter = {this, &GargoyleSkill2::HandleOnHit},
                                           .canTriggerFinish = true});
    }
    void HandleOnHit(IBullet&, DynamicUnit* victim) { DealBlow(*victim, DamageType::Physic, AttackType::Skill_2); }
};

// Takes little damage in its armoured form. A gargoyle that is killed in this form explodes ("skill_1_2").
struct COMPONENT(Gargoyle, NormalEnemy) {
    FIELD(MoveData, moveData);  // the lunge of its normal attack
    FIELD(float, damagePercentExplose);
    FIELD(Ref<GargoyleSkill1>, skill1);
    FIELD(float, TakeDamagePercentActiveSkill1, 20);

    bool Immune() const override { return NormalEnemy::Immune() || skill1->currentImmune; }
    bool CanCheckBackToIdle() const override { return true; }
    void PlayDieEffect() override {}

    void TakeDamage(const Hit& hit) override {
        Hit taken = hit;
        // The field is a percentage: at 20, a hit of 50 becomes 10. The copy is needed because the
        // incoming hit is const.
        if (skill1->isPlayinSkill) taken.damage *= TakeDamagePercentActiveSkill1 / 100;
        NormalEnemy::TakeDamage(taken);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (IsAnimation(attack) && indexHitBox == 2) DoKnockByData(victim, 0);
        if (!IsAnimation(skill_1_2)) return;
        // The explosion's share is also a percentage: 150 with a damage of 40 deals 60.
        victim.TakeDamage({damagePercentExplose * Damage() / 100, DamageType::Magic, AttackType::Skill_1, this, true});
        DoKnockByData(victim, 0);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (type == attack && event == AnimationEventType::move) DoMoveAddForce(moveData);
    }
    void SetAnimation(AnimationRequest request) override {
        // The explosion animation brings its own hit box, which HandleOnHitBoxTrigger answers with
        // the blast damage.
        if (request.type == die && IsAnimation(skill_1)) request.type = skill_1_2;
        NormalEnemy::SetAnimation(std::move(request));
    }
    AnimationType GetAnimationDie() override {
        // Both animations count, since SetAnimation may already have replaced skill_1 when this is
        // asked.
        if (IsAnimation(skill_1) || IsAnimation(skill_1_2)) dieType = DieType::Type_1;
        return NormalEnemy::GetAnimationDie();
    }
};

// A staggered Gargoyle uses its armoured form before anything else.
struct COMPONENT(AIGargoyle, AIEnemyMelee) {
    // When the armour is chosen, the normal melee AI is skipped for this update; in all other
    // cases it decides alone.
    void UpdateState() override {
        BaseEnemy& unit = Unit();
        ISkillActive* armour = unit.GetSkillActiveID(1);
        if (GamePlayUtility::IsAnimationGetHurt(unit.AnimationTypeCurrent()) && unit.TargetIsValid() && armour &&
            armour->GetCanSkill())
            unit.DoSkill(armour, armour->CalculateSkillPosition());
        else AIEnemyMelee::UpdateState();
    }
};
