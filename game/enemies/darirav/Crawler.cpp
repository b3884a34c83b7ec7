/*
 * Runs a biting enemy whose swipe combo goes on only while it hits, and his pounce. The flag
 * cancelAtk links the two halves of the combo: hits write it, and the back_to_idle event reads it.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/enemies/darirav/PounceSkill.hpp"

// Lunges with each swipe. If an attack misses, it ends early.
struct COMPONENT(Crawler, NormalEnemy) {
    bool cancelAtk = true;

    bool IsSwiping() const { return GamePlayUtility::IsAnimationComboAttack(AnimationTypeCurrent()); }

    void SetAnimation(AnimationRequest request) override {
        // Every new animation counts as a miss until a hit says otherwise.
        cancelAtk = true;
        NormalEnemy::SetAnimation(std::move(request));
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (!IsSwiping()) return;
        if (event == AnimationEventType::move) AddForceUnit(Direction(), 70);
        if (event == AnimationEventType::back_to_idle && cancelAtk) CancelAttack(true);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        if (!IsSwiping()) return;
        // A hit by box 0 or 1 lets the combo run past back_to_idle. Box 2 sets the flag again, so
        // the attack ends there.
        if (indexHitBox >= 0 && indexHitBox <= 2) cancelAtk = indexHitBox == 2;
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
    }
};

struct COMPONENT(CrawlerSkill0, PounceSkill) {
    AnimationType Mauling() const override { return AnimationType::skill_0_1; }

    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::move) Leap();
        if (event == AnimationEventType::detect) MaulIfBitten();
        // After this event the pounce is over: he goes idle and gets his AI back.
        if (event != AnimationEventType::back_to_idle) return;
        unit->DoIdle(true);
        GiveBackAI();
    }
};
