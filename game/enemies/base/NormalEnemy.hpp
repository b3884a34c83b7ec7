// Base class of nearly all enemies and bosses. Adds the choice between three deaths (explode, fall, be cut in two) and lets a
// normal attack that missed end early.
#pragma once
#include "game/enemies/base/BaseEnemy.hpp"

struct COMPONENT_BASE(NormalEnemy, BaseEnemy) {
    FIELD(DieType, dieType, DieType::Type_Random);
    FIELD(float, dieMovePosition, 2);    // how many metres the lower half runs on
    FIELD(float, timeWaitToDisable, 6);  // seconds from death to deactivation

    virtual bool CanCheckBackToIdle() const { return false; }  // whether a miss ends the attack at its event "back_to_idle"
    virtual AnimationType GetAnimationDie();  // chooses the kind of death, starts its effects and returns its animation
    virtual void BackToIdle();

    void SetAnimation(AnimationRequest request) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void OnInit(Hook) override;

protected:
    virtual void HandleOnDie(const Hit& hit);
    bool isDameLeft = false;     // the damage pushes the enemy to the left: the killer stood on its right
    bool isOnHitAttack = false;  // the animation "attack" has hit a unit; reset at the event "cancel_anim"

private:
    DieType ChooseDeath() const;
    AnimationType CutInTwo();

    std::vector<AnimationType> animationTypeOlds;  // its past animations, without consecutive repeats; they decide how it dies
};
