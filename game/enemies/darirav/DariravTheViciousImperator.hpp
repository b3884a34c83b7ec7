// The emperor of the Darirav. His attack is a combo of four steps: two cuts, a grab with a throw, and a last heavy cut. In
// standby he sits on a throne. It is animated separately, and dissolves when he has risen.
#pragma once
#include "game/combat/animation/PlayUnitDisable.hpp"
#include "game/enemies/base/BossEnemy.hpp"

struct COMPONENT_BASE(DariravTheViciousImperator, BossEnemy) {
    FIELD(Vector2, moveAttack1);  // pushes of the boss during the combo
    FIELD(Vector2, moveAttack2);
    FIELD(Vector2, knockAttack1);  // forces on the victim at each step of the combo; the third is the throw
    FIELD(Vector2, knockAttack2);
    FIELD(Vector2, knockAttack3);
    FIELD(Vector2, knockAttack4);
    FIELD(Ref<const ::PlayUnitDisable>, playUnitDisableTemplate);  // the throne, which dissolves when he has risen

    // ---- the grab, shared with skill 2
    void GrabHero(DynamicUnit& victim);
    void ThrowHero(Vector2 force, bool isGrabbing);  // lets go of the hero; if isGrabbing, throws the hero with `force`
    void DropHero();                                 // lets go of a hero whom no throw has released, and ends the held pose
    Vector2 AwayFromMe(const DynamicUnit& victim, Vector2 force) const;

    void SetAnimation(AnimationRequest request) override;
    void SetFlipCharacter(bool isLeft) override;
    void CancelAttack(bool forceIdleAnim) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override;
    void OnSetReference(Hook) override;
    void OnInit(Hook) override;

private:
    void HandleOnAppearEnd();
    void HandleOnComboEvent(AnimationEventType event);
    void HitWithCombo(DynamicUnit& victim);
    void KnockDownIfFlying(DynamicUnit& hero);

    Ref<::PlayUnitDisable> playUnitDisable;
    Ref<SceneObject> positionHoldAttack;
    Ref<DynamicUnit> grabbed;
    int indexAttack = 0;
    bool isHoldEvent = false;  // while true, a hit grabs the hero
};
