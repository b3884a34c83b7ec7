/*
 * Gives the unit one push sized by the travel time, then polls in each tick for the landing, which
 * completes the move.
 */
#include "game/combat/movement/UnitJump.hpp"

#include "engine/physics/Body.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitJump);

void UnitJump::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    IMovement::Move(position, speed, std::move(moveComplete));
    jumpTime = GamePlayUtility::CalculatorTimeMove(Position(), position, speed);
    // Touching the ground just after take-off must not count as a landing: a jump of 0.8 s is
    // checked only from 0.4 s on.
    timeCheckGrounded = Clock::now + jumpTime / 2;
    GamePlayUtility::AddForce(*unit->myRigid, position, jumpTime);
}

void UnitJump::OnUpdate(Hook) {
    if (IsMoving() && Clock::now >= timeCheckGrounded && unit->isGrounded) InvokeMoveFinish(true);
}
