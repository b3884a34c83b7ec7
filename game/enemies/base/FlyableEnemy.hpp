// The base of those who hover. Knocks pull them down hard; then they climb back to their height.
#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

COMPONENT_BASE(FlyableEnemy, NormalEnemy) {
    FIELD(float, speedMoveSky, 10);
    FIELD(Vector2, positionAppear, 0, 2.5f);  // where it hovers, seen from the ground below

    bool canCurrentKnock = true;  // skills may forbid it, and are not cut short then
    bool canMoveSky = true;       // climbs back after each knock
    virtual void MoveSky(Action<> callback = {});
    void StopMoveSky() { climb.Stop(); }

    bool Immune() const override { return isDead || (!canCurrentKnock && NormalEnemy::Immune()); }
    bool CanKnockout() const override { return NormalEnemy::CanKnockout() && canCurrentKnock; }
    void SetAnimation(AnimationRequest request) override;
    void DoKnockBase(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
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
