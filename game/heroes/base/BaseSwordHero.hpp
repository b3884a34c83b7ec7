// Heroes with a blade: the strokes of their combo carry them ahead, and push along whom they hit.
#pragma once
#include "game/heroes/base/BaseHero.hpp"

COMPONENT_BASE(BaseSwordHero, BaseHero) {
    FIELD(std::vector<float>, moveComboAttacks);        // metres of each stroke
    FIELD(std::vector<float>, moveComboAttackHitboxs);  // metres a second for whom it hits
    FIELD(float, moveComboSpeed, 4);

    virtual void AddMoveComboAttack(int index, bool isMoveBack);

    void SetAnimation(AnimationRequest request) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider) override;

    void OnSetReference(Hook) override;

protected:
    int hitboxComboAttack = -1;   // the stroke that last met somebody; none since the first one began
    bool CanGetHitEnemy = false;  // and could push him
};
