/*
 * Keeps the state of one move: Move stores the target, speed and callback, and a speed above 0
 * marks the move as running until InvokeMoveFinish ends it.
 */
#include "game/combat/movement/IMovement.hpp"

#include "game/combat/units/DynamicUnit.hpp"

void IMovement::OnInit(Hook) {
    unit = Get<DynamicUnit>();
    moveSpeed = 0;
    moveFinish = {};
}

void IMovement::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    targetPosition = position;
    moveSpeed = speed;
    moveFinish = std::move(moveComplete);
}

// This default ignores the curves and moves at an even speed: 6 metres in 2 seconds give a speed
// of 3. The time must not be 0.
void IMovement::MoveCurve(Vector2 position, float time, MoveComplete moveComplete, std::vector<float>, std::vector<float>) {
    Move(position, (position - Position()).Length() / time, std::move(moveComplete));
}

void IMovement::InvokeMoveFinish(bool isComplete) {
    if (!IsMoving()) return;
    moveSpeed = 0;
    Settle();
    targetPosition = unit->Position();
    // The callback is taken out before it runs, so a Move that it starts can store its own.
    std::exchange(moveFinish, {})(targetPosition, isComplete);
}

void IMovement::Settle() {
    if (!unit->IsAnyMoving()) unit->SetVelocity({0, unit->GetVelocity().y});
}
