#pragma once
#include "game/combat/movement/IMovement.hpp"

// A straight dash. It takes a charge, and charges come back one by one.
struct COMPONENT_BASE(UnitDash, IMovement) {
    FIELD(int, maxStack, 3);
    int currentStack = 1;
    float currentTimeCd = 0;  // seconds towards the next charge
    float timeCdTotal = 3;    // and how many it takes
    float dashTime = 0;       // how long the running dash lasts

    bool CanDash() const { return currentStack > 0; }
    void DashAttack();                      // the dash goes on for its full time from now
    void SetData(float cooldownTimeTotal);  // begins anew with one charge

    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    void Settle() override;

private:
    double timeEnd = 0;
};
