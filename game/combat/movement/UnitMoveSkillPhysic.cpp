#include "game/combat/movement/UnitMoveSkillPhysic.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(UnitMoveSkillPhysic);

void UnitMoveSkillPhysic::OnUpdate(Hook) {
    if (!IsMoving()) return;
    if (unit->isKnocking) return InvokeMoveFinish(false);
    Vector2 velocity = (targetPosition - Position()).Normalized() * moveSpeed;
    bool isThere = MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta) || velocity.Length() < 0.05f;
    if (!isThere) return unit->SetVelocity(velocity);
    SetPosition(targetPosition);
    InvokeMoveFinish(true);
}

void UnitMoveSkillPhysic::Settle() { unit->SetVelocity({}); }
