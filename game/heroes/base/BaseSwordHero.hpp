// Base class of sword heroes: each step of the ground combo moves the hero forward and pushes its victims along.
#pragma once
#include "game/heroes/base/BaseHero.hpp"

struct COMPONENT_BASE(BaseSwordHero, BaseHero) {
    // One entry for each step of the ground combo. The last two lists are in metres, but for an ImpulseSwordHero they are
    // speeds in metres per second: 2.6 moves the hero about a quarter of a metre, 4 about half a metre.
    FIELD(std::vector<float>, moveComboSpeed);
    FIELD(std::vector<float>, moveComboAttacks);        // how far the hero moves if the step has not hit
    FIELD(std::vector<float>, moveComboAttackHitboxs);  // how far the hero and the victim move after a hit

    virtual void AddMoveComboAttack(int index, bool isMoveBack);  // called at the events "move_combo" and "move_combo_back"
    virtual void MoveComboAtk(Vector2 direction);                 // moves direction.x metres forwards

    void SetAnimation(AnimationRequest request) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;

protected:
    void DriveDown(DynamicUnit& victim, float strengthX, float strengthY) const;  // pushes the victim down and forwards

    // The push for a step; positive is forwards. Zero if the hero has hit an immune victim, no value if the lists have no
    // entry for the step.
    std::optional<float> GetComboPush(int index, bool isMoveBack) const;

    int comboAttackIndex = -1;    // ground step of the latest animation event; -1: none yet
    int hitboxComboAttack = -1;   // ground step of the last hit; -1 if the combo has not hit yet
    bool CanGetHitEnemy = false;  // the victim of the last hit was not immune
};
