#pragma once
#include "game/combat/movement/IMovement.hpp"

// A leap to a point in the air, which ends on the ground.
struct COMPONENT_BASE(UnitJump, IMovement) {
    float jumpTime = 0;  // until it is there

    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnUpdate(Hook) override;

private:
    double timeCheckGrounded = 0;  // landing counts from half way on
};
