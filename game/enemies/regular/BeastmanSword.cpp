/*
 * Runs a swordsman with a chained attack and a leap. A hit during the first swing sets a flag,
 * which the cancel_anim event reads to start the second swing; each change of animation clears it.
 * The leap moves the unit itself, frame by frame, in a coroutine.
 */
#include "engine/tween/Ease.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// If the first swing hits, a second follows, whose last hit knocks the victim back.
struct COMPONENT(BeastmanSword, NormalEnemy) {
    static constexpr int finishingSwing = 3;
    bool isOnHitAttackBeasmanSword = false;
    int indexAttack = 0;

    void SetAnimation(AnimationRequest request) override {
        isOnHitAttackBeasmanSword = false;
        // Starting attack_1 leaves the index alone; only a new first swing resets it.
        if (request.type == attack) indexAttack = 0;
        NormalEnemy::SetAnimation(std::move(request));
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        // Hits of the second swing do not count, so the chain cannot extend itself.
        if (IsAnimation(attack)) isOnHitAttackBeasmanSword = true;
        if (indexAttack == finishingSwing) DoKnockByData(victim, 0);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // Hits after this event knock the victim back; earlier ones only deal damage.
        if (event == AnimationEventType::attack_3) indexAttack = finishingSwing;
        if (event == AnimationEventType::cancel_anim && type == attack && isOnHitAttackBeasmanSword) SetAnimation(attack_1);
    }
};

// Leaps to where the target stood when the skill began.
struct COMPONENT(BeastmanSwordSkill0, ISkillActive) {
    FIELD(float, MinRange);
    FIELD(float, MaxRange);
    FIELD(float, time, 0.7f);
    Vector2 end;
    Routine leap;

    bool IsUsable() const override {
        if (!unit->TargetIsValid()) return false;
        float distance = unit->DistanceTarget();
        // Both range limits are inclusive. The height test keeps the leap to targets on nearly the
        // same level.
        return distance >= MinRange && distance <= MaxRange && std::abs(unit->target->Position().y - unit->Position().y) < 0.1f;
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // The goal is fixed here, so a target that walks away is not followed. Without a target
        // the unit leaps on the spot.
        end = unit->target ? unit->target->Position() : unit->Position();
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move || !IsPlayAnimation()) return;
        unit->UpdateFlip();
        leap = Leap(unit->Position());
    }
    Routine Leap(Vector2 start) {
        unit->isGrounded = false;
        // With a time of 0 the loop is skipped, so the division below never sees 0.
        for (float elapsed = 0; elapsed < time;) {
            co_await NextFrame();
            elapsed += Clock::delta;
            // OutQuad starts fast: after 0.35 of 0.7 seconds the unit has covered 1 - 0.5 * 0.5 =
            // 75% of the way. The cap at 1 makes a late last frame land exactly on the goal.
            unit->SetPosition(start + (end - start) * Ease(std::min(elapsed / time, 1.f), EaseType::OutQuad));
        }
        unit->isGrounded = true;
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};
