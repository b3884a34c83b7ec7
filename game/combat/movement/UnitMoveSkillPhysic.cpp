#include "game/combat/movement/UnitMoveSkillPhysic.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(UnitMoveSkillPhysic);

void UnitMoveSkillPhysic::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    IMovement::Move(position, speed, std::move(moveComplete));
    unit->SetVelocity({});
}

void UnitMoveSkillPhysic::OnUpdate(Hook) {
    if (!IsMoving()) return;
    if (unit->isKnocking) return InvokeMoveFinish(false);
    Vector2 velocity = (targetPosition - Position()).Normalized() * moveSpeed;
    bool isSlow = std::abs(velocity.x) <= 0.05f && std::abs(velocity.y) <= 0.05f;
    if (!isSlow && !MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta))
        return unit->SetVelocity(velocity);
    SetPosition(targetPosition);
    InvokeMoveFinish(true);
}

void UnitMoveSkillPhysic::Settle() { unit->SetVelocity({}); }
