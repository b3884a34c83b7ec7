#pragma once
#include "game/combat/movement/IMovement.hpp"

// A straight dash. Each dash uses a charge; charges refill one at a time.
struct COMPONENT_BASE(UnitDash, IMovement) {
    FIELD(int, maxStack, 3);
    int currentStack = 1;
    float currentTimeCd = 0;  // seconds since the refill of the next charge began
    float timeCdTotal = 3;    // seconds for one refill
    float dashTime = 0;       // duration of the running dash

    bool CanDash() const { return currentStack > 0; }
    void DashAttack();                      // restarts the dash with its full duration
    void SetData(float cooldownTimeTotal);  // resets to one charge

    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    void Settle() override;

private:
    double timeEnd = 0;
};
