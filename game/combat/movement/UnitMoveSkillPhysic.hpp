#pragma once
#include "game/combat/movement/IMovement.hpp"
#include "game/combat/movement/MoveProgress.hpp"

// Moves the unit straight to a point by its velocity, so that it can collide on the way. A knock ends the move, and so does
// an obstacle.
struct COMPONENT_BASE(UnitMoveSkillPhysic, IMovement) {
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnUpdate(Hook) override;

protected:
    void Settle() override;

private:
    MoveProgress progress;
};
