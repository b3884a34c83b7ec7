#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/SkillActiveLaser.hpp"
#include "game/enemies/base/BaseRainSkill.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A boss whose normal attack is a charge. It needs a minimum distance to its target. Its AI is AIEnemyAncientBehemoth.
struct COMPONENT(AncientBehemoth, NormalEnemy) {
    FIELD(MoveData, moveData);  // the push that starts the charge
    FIELD(float, timeAnimDie, 5);
    FIELD(float, minRange, 5);

    bool CanAttack() const override {
        return NormalEnemy::CanAttack() && target && DistanceTarget() > minRange && IsFaceTarget();
    }
    float GetTimeAnimDie() const override { return timeAnimDie; }

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (!IsAnimation(attack)) return;
        if (event == AnimationEventType::move) DoMoveAddForce(moveData);
        if (event == AnimationEventType::back_to_idle && !isOnHitAttack) SetVelocity({});
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (IsAnimation(attack)) DoKnockByData(victim, indexHitBox);
    }
    void BackToIdle() override {
        StopMoveAll();
        NormalEnemy::BackToIdle();
    }
};

// Crystals fall around the player's hero, who takes the damage even when a crystal hits the hero's ally.
struct COMPONENT(AncientBehemothSkill0, BaseRainSkill) {
    // Unlike the base class, does not stop endSkill, the timer that ends the skill: only that end restores attackType, on which
    // the boss's range depends.
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill && IsPlayAnimation()) DropBullets();
    }
    void HandleOnBulletTrigger(IBullet&, DynamicUnit* victim) override {
        if (!victim || !GamePlayUtility::IsHero(victim->unitType)) return;
        if (Player()) Player()->TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        DoKnock(*victim, 0);
    }
};

// Stamps on the ground when the hero is near, in front of the boss or behind it.
struct COMPONENT(AncientBehemothSkill1, ISkillActive) {
    FIELD(float, sizeRange, 5);

    bool IsUsable() const override { return Player() && std::abs(Player()->Position().x - unit->Position().x) < sizeRange; }
    bool AutoUpdateFlip() const override { return false; }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_1); }
};

// Digs in ("skill_2"), follows the hero underground ("skill_2_1") and breaks out there ("skill_2_2").
struct COMPONENT(AncientBehemothSkill2, ISkillActive) {
    FIELD(Ref<SceneObject>, fxBeneath);
    FIELD(float, moveSpeed, 20);
    FIELD(float, timeMoveing, 2.5f);  // maximum duration underground
    bool isMoving = false;
    double timeStartMove = 0;

    bool CanIdle() const override { return false; }
    float GetTimeOut() const override { return ISkillActive::GetTimeOut() + unit->GetAnimationTime(AnimationType::skill_2_2); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        digIn = Delay(unit->GetAnimationTime(AnimationType::skill_2), {this, &AncientBehemothSkill2::ShowBeneath});
    }
    void OnUpdate(Hook) override {
        if (Clock::tick % 5 != 0 || !isMoving || !unit->TargetIsValid()) return;
        if (unit->DistanceTarget() < 0.5f || Clock::now - timeStartMove > timeMoveing) EndBeneath();
        else if (Player()) unit->DoMoveSkillPhysic({Player()->Position().x, unit->Position().y}, moveSpeed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        using enum AnimationType;
        if (!unit->IsAnimation(skill_2) && !unit->IsAnimation(skill_2_1) && !unit->IsAnimation(skill_2_2)) return;
        DealBlow(victim, DamageType::Physic, AttackType::Skill_2);
    }
    void OnCancel(Hook) override {
        digIn.Stop();
        unit->DoIdle(true);
        Surface();
    }

private:
    void ShowBeneath() {
        unit->SetAnimation({AnimationType::skill_2_1, false, false});
        unit->SetLayerDie(5);
        fxBeneath->SetActive(true);
        isMoving = true;
        timeStartMove = Clock::now;
    }
    void EndBeneath() {
        Surface();
        unit->SetAnimation(AnimationType::skill_2_2);
    }
    void Surface() {
        unit->StopMoveAll();
        isMoving = false;
        fxBeneath->SetActive(false);
        unit->SetLayer(LayerConstants::Unit);
    }
    Routine digIn;
};

// Strikes with its tail at a distant hero behind it.
struct COMPONENT(AncientBehemothSkill3, ISkillActive) {
    FIELD(float, sizeRange, 5);

    bool IsUsable() const override {
        return !unit->IsFaceTarget() && Player() && std::abs(Player()->Position().x - unit->Position().x) > sizeRange;
    }
    bool AutoUpdateFlip() const override { return false; }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_3); }
};

struct COMPONENT(AncientBehemothSkill4, SkillActiveLaser) {
    bool IsUsable() const override { return SkillActiveLaser::IsUsable() && unit->HealthPercent() < 0.7f; }
};
