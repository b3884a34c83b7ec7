// Base class of flying enemies. A knock drops them with strong gravity; afterwards they climb back to their flying height.
#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT_BASE(FlyableEnemy, NormalEnemy) {
    FIELD(float, speedMoveSky, 10);
    FIELD(Vector2, positionAppear, 0, 2.5f);  // flying position, relative to the ground below

    bool canCurrentKnock = true;  // while false, as in a dive, the enemy ignores knocks; while true, it is never immune
    bool canMoveSky = true;       // whether the enemy climbs back after each knock
    virtual void MoveSky(Action<> callback = {});  // climbs to positionAppear, with the AI switched off
    void StopMoveSky() { climb.Stop(); }

    bool Immune() const override { return isDead || (!canCurrentKnock && NormalEnemy::Immune()); }
    bool CanKnockout() const override { return NormalEnemy::CanKnockout() && canCurrentKnock; }
    void SetAnimation(AnimationRequest request) override;
    void SetAnimationState(StateType stateType) override;
    void DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
    void SetIsHolding(bool isHolding, const HoldingUnitData& data = HoldingUnitData()) override;

    void OnSetReference(Hook) override;
    void OnInit(Hook) override;

private:
    void Fall() { SetOwnGravity(6); }
    void SetOwnGravity(float value);
    void Rise();
    Routine Climb();
    void EndMoveSky(Action<> callback);
    Routine climb;
};
