#include "game/combat/movement/UnitMovement.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(UnitMovement);

void UnitMovement::OnUpdate(Hook) {
    if (!IsMoving()) return;
    bool isJumping =
        unit->IsAnimTag(AnimationTagType::jump) && !GamePlayUtility::IsAnimationJumpEnd(unit->AnimationTypeCurrent());
    if (!isJumping && !unit->IsAnimTag(AnimationTagType::move) && !unit->IsAnimTag(AnimationTagType::walk)) return;
    if (MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta)) {
        SetPosition(targetPosition);
        return InvokeMoveFinish(true);
    }
    float speed = CalculateMove();
    unit->SetVelocity({speed, unit->GetVelocity().y});
    bool isBlocked = speed > 0 ? !unit->CanMoveRight() : !unit->CanMoveLeft();
    if (isBlocked && unit->teamType == TeamType::Enemy) InvokeMoveFinish(true);
}

float UnitMovement::CalculateMove() const { return targetPosition.x > Position().x ? moveSpeed : -moveSpeed; }

// This also stops a fall for a moment.
void UnitMovement::Settle() {
    float up = unit->GetVelocity().y;
    if (!unit->IsAnyMoving()) unit->SetVelocity({0, up < 0.1f ? 0 : up});
}
