// Base class of sword heroes: each step of the ground combo moves the hero forward and pushes its victims along.
#pragma once
#include "game/heroes/base/BaseHero.hpp"

struct COMPONENT_BASE(BaseSwordHero, BaseHero) {
    // One entry for each ground step. The base class reads them as metres; heroes that push with an impulse (see Zedivi) as
    // metres a second, of which 2.6 slides about a quarter of a metre and 4 about half a metre.
    FIELD(std::vector<float>, moveComboSpeed);
    FIELD(std::vector<float>, moveComboAttacks);        // the hero's push before any contact
    FIELD(std::vector<float>, moveComboAttackHitboxs);  // the hero's push after a contact, and the victim's

    virtual void AddMoveComboAttack(int index, bool isMoveBack);  // at the events "move_combo" and "move_combo_back"
    virtual void MoveComboAtk(Vector2 direction);                 // moves direction.x metres ahead

    void SetAnimation(AnimationRequest request) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;

protected:
    void DriveDown(DynamicUnit& victim, float strengthX, float strengthY) const;  // pushes it down and ahead

    // The step's push, positive ahead: zero after a contact with an immune victim, nothing when the lists lack the step.
    std::optional<float> GetComboPush(int index, bool isMoveBack) const;

    int comboAttackIndex = -1;    // ground step of the animation that raises events
    int hitboxComboAttack = -1;   // ground step of the last contact; -1 since the combo began
    bool CanGetHitEnemy = false;  // the victim of that contact was not immune
};
