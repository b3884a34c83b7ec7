#pragma once
#include "game/combat/movement/IMovement.hpp"

// Moves the unit along a line or two curves by setting its position in each tick, ignoring gravity. Walls and ground end the
// move.
struct COMPONENT_BASE(UnitMoveSkill, IMovement) {
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;
    void MoveCurve(Vector2 position, float time, MoveComplete moveComplete, std::vector<float> curveX,
                   std::vector<float> curveY) override;

    void OnUpdate(Hook) override;

private:
    Vector2 startPosition;
    double timeStart = 0;
    float moveTime = 0;
    std::vector<float> curveX, curveY;
};
