/*
 * Varies its attack animation at random, drops the completion callback of every request, and has
 * one skill for targets within attack distance.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

struct COMPONENT(Hoblin, BaseEnemy) {
    void SetAnimation(AnimationRequest request) override {
        if (request.type == attack && MathUtility::BoolValue()) request.type = attack_1;
        request.onComplete = {};
        BaseEnemy::SetAnimation(std::move(request));
    }
};

struct COMPONENT(HoblinSkill0, ISkillActive) {
    bool IsUsable() const override { return unit->IsValidDistanceAttack(); }
    void OnHitBox(DynamicUnit& victim) override {
        // The damage is rolled anew for each victim, then scaled by damage_percent.
        victim.TakeDamage({damage_percent * unit->DamageRandom(), DamageType::Physic, AttackType::Skill_0, unit});
    }
};
