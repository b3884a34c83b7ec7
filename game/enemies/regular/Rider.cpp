#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Bites at melee distance and thrusts its lance at targets a step further away. Its skill leaps at more distant ones.
struct COMPONENT(Rider, BaseEnemy) {
    void RefreshAttack() override {
        bool isNear = target && IsValidDistanceAttack(*target, AttackType::Melee);
        attackType = isNear ? AttackType::Melee : AttackType::Range;
    }
    void SetAnimationState(StateType stateType) override {
        if (stateType != StateType::Attack) return BaseEnemy::SetAnimationState(stateType);
        RefreshAttack();  // needed again, since Attack() has just reset attackType
        SetAnimation(attackType == AttackType::Melee ? attack_2 : attack_1);
    }
};

struct COMPONENT(RiderSkill0, ISkillActive) {
    FIELD(float, speed, 10);

    void PlaySkill(Vector2 aim) override {
        ISkillActive::PlaySkill(aim);
        if (!unit->target) return;
        Vector2 here = unit->Position(), reach = unit->target->Position();
        Vector2 goal = GamePlayUtility::CalculateAttackPosition(here, reach, unit->DistanceMeleeAttack());
        if (goal != here) unit->DoMoveJump(goal, speed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({damage_percent * unit->DamageRandom(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};

struct COMPONENT(RiderMiniBossSkill0, ISkillActive) {
    bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
};
