/*
 * Points the velocity at the target anew in each tick and sets the exact position at the end. A
 * knock, or a tick without progress towards the target, ends the move with false.
 */
#include "game/combat/movement/UnitMoveSkillPhysic.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(UnitMoveSkillPhysic);

void UnitMoveSkillPhysic::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    progress.Restart();
    IMovement::Move(position, speed, std::move(moveComplete));
    unit->SetVelocity({});
}

void UnitMoveSkillPhysic::OnUpdate(Hook) {
    if (!IsMoving()) return;
    Vector2 way = targetPosition - Position();
    if (unit->isKnocking || !progress.ComesNearer(way.Length())) return InvokeMoveFinish(false);
    Vector2 velocity = way.Normalized() * moveSpeed;
    // A unit this slow on both axes is put on the target at once. Otherwise that happens within
    // one tick's travel, such as 0.2 m at speed 10 and a tick of 0.02 s, where another step could
    // overshoot.
    bool isSlow = std::abs(velocity.x) <= 0.05f && std::abs(velocity.y) <= 0.05f;
    if (!isSlow && !MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta))
        return unit->SetVelocity(velocity);
    SetPosition(targetPosition);
    InvokeMoveFinish(true);
}

void UnitMoveSkillPhysic::Settle() { unit->SetVelocity({}); }
