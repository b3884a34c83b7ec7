/*
 * Drives a dying unit towards targetPosition. Only the horizontal speed is set, so falling goes
 * on, and the move finishes once the target is within one frame's step.
 */
#include "game/combat/death/DieMove.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(DieMove);

void DieMove::OnUpdate(Hook) {
    if (!IsMoving() || !unit->IsAnimTag(AnimationTagType::die)) return;
    Vector2 way = targetPosition - Position();
    if (MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta)) return InvokeMoveFinish(true);
    unit->SetVelocity({way.Normalized().x * moveSpeed, unit->GetVelocity().y});
}
