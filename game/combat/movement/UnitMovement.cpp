#include "game/combat/movement/UnitMovement.hpp"

#include <cmath>

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(UnitMovement);

void UnitMovement::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    progress.Restart();
    IMovement::Move(position, speed, std::move(moveComplete));
}

void UnitMovement::OnUpdate(Hook) {
    if (!IsMoving()) return;
    bool isJumping =
        unit->IsAnimTag(AnimationTagType::jump) && !GamePlayUtility::IsAnimationJumpEnd(unit->AnimationTypeCurrent());
    if (!isJumping && !unit->IsAnimTag(AnimationTagType::move) && !unit->IsAnimTag(AnimationTagType::walk)) {
        progress.Restart();
        return;
    }
    if (MathUtility::EqualDistance(Position(), targetPosition, moveSpeed * Clock::delta)) {
        SetPosition(targetPosition);
        return InvokeMoveFinish(true);
    }
    float speed = CalculateMove();
    unit->SetVelocity({speed, unit->GetVelocity().y});
    bool isBlocked = speed > 0 ? !unit->CanMoveRight() : !unit->CanMoveLeft();
    // Enemies give up on a target that they cannot reach, since the AI waits for the end of the walk.
    bool isStuck = isBlocked || !progress.ComesNearer(std::abs(targetPosition.x - Position().x));
    if (unit->teamType == TeamType::Enemy && isStuck) InvokeMoveFinish(true);
}

float UnitMovement::CalculateMove() const { return targetPosition.x > Position().x ? moveSpeed : -moveSpeed; }

// Stops the unit's motion. This also interrupts a fall for a moment.
void UnitMovement::Settle() {
    float up = unit->GetVelocity().y;
    if (!unit->IsAnyMoving()) unit->SetVelocity({0, up < 0.1f ? 0 : up});
    rest = Delay(0.1, {this, &UnitMovement::StandStill});
}

// A finished walk keeps its animation playing, as the next order often follows at once. Without a new order the unit must idle,
// or it would run on the spot.
void UnitMovement::StandStill() {
    bool isMoving = unit->IsAnyMoving() || unit->unitMoveSkill->IsMoving() || unit->unitMoveSkillPhysic->IsMoving();
    if (!isMoving && unit->unitAnimation->IsTagRun()) unit->DoIdle(true);
}
