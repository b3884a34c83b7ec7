/*
 * A melee fighter with a push in its normal attack and a lunging skill. Its detection range is
 * drawn once and then kept, and both forward movements wait for the `move` event of their
 * animation.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Half of these fighters notice the hero only at a short distance.
struct COMPONENT(VampireFighter, NormalEnemy) {
    FIELD(MoveData, moveData);  // push of the normal attack
    FIELD(float, minDetectRange, 6);
    float myDetectRange = 0;

    // Drawn here and not in `DetectRange`, which would otherwise give a different answer from one
    // call to the next.
    void OnInit(Hook) override { myDetectRange = MathUtility::BoolValue() ? BaseDetectRange() : minDetectRange; }
    float DetectRange() const override { return myDetectRange; }
    bool CanCheckBackToIdle() const override { return true; }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // The type test keeps the skill's own `move` event from adding this push.
        if (type == attack && event == AnimationEventType::move) DoMoveAddForce(moveData);
    }
};

// A lunge.
struct COMPONENT(VampireFighterSkill0, ISkillActive) {
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move && IsPlayAnimation()) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};
