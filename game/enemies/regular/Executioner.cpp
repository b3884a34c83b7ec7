#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A heavy melee enemy. Uses skills only against a hero on the ground.
struct COMPONENT(Executioner, NormalEnemy) {
    bool CanCheckBackToIdle() const override { return true; }
};

// A lunge ("skill_0_1"), followed by the execution ("skill_0_2") if it hits.
struct COMPONENT(ExecutionerSkill0, ISkillActive) {
    FIELD(float, moveSpeed, 10);
    Vector2 pos;

    bool IsUsable() const override { return Player() && Player()->isGrounded; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        pos = Player() ? Player()->Position() : position;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && unit->IsAnimation(AnimationType::skill_0_1))
            unit->DoMoveSkillPhysic(pos, moveSpeed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        unit->StopMoveSkillPlysic();
        if (unit->IsAnimation(AnimationType::skill_0_1)) {
            DealBlow(victim, DamageType::Physic, AttackType::Skill_0);
            if (!unit->isDead) unit->SetAnimation(AnimationType::skill_0_2);  // reflected damage may have killed the unit
        } else if (unit->IsAnimation(AnimationType::skill_0_2)) {
            victim.TakeDamage({unit->Damage(), DamageType::Physic, AttackType::Skill_0, unit});
            // The player's hero takes this damage even if the axe has hit the hero's ally.
            if (Player()) Player()->TakeDamage({totalDamage2(), DamageType::Pure, AttackType::Skill_0, unit});
        }
    }
};

// Steps back and strikes; with more damage while the player's hero is below half health.
struct COMPONENT(ExecutionerSkill1, ISkillActive) {
    FIELD(float, rangeMoveBack, 3);
    FIELD(float, moveSpeedBack, 8);
    FIELD(float, moveSpeedForward, 10);
    Vector2 pos;

    bool IsUsable() const override { return Player() && Player()->isGrounded; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        Vector2 hero = Player() ? Player()->Position() : position;
        pos = GamePlayUtility::CalculateAttackPosition(unit->Position(), hero, unit->DistanceMeleeAttack());
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill_1)) return;
        if (event == AnimationEventType::move_back)
            unit->DoMoveSkillPhysic(unit->GetCustomUnitPosition(-rangeMoveBack, 0), moveSpeedBack);
        if (event != AnimationEventType::move) return;
        unit->StopMoveSkillPlysic();
        unit->DoMoveSkillPhysic(pos, moveSpeedForward);
    }
    void OnHitBox(DynamicUnit& victim) override {
        bool isHeroWeak = Player() && Player()->HealthPercent() < 0.5f;
        victim.TakeDamage({totalDamage() + (isHeroWeak ? totalDamage2() : 0), DamageType::Physic, AttackType::Skill_1, unit});
        DoKnock(victim, 0);
    }
};
