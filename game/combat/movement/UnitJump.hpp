#pragma once
#include "game/combat/movement/IMovement.hpp"

// A jump to a point in the air, which ends when the unit lands.
struct COMPONENT_BASE(UnitJump, IMovement) {
    float jumpTime = 0;  // seconds until the unit reaches the point

    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnUpdate(Hook) override;

private:
    double timeCheckGrounded = 0;  // earliest time of a landing: half of jumpTime after the start
};
