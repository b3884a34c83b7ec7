/*
 * Places the unit by the share of the move's time that has passed, so a straight move is a curve
 * move with two empty curves. Each tick tests for obstacles before it sets the position, and the
 * move ends when it is blocked or when the time is over.
 */
#include "game/combat/movement/UnitMoveSkill.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitMoveSkill);

void UnitMoveSkill::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    MoveCurve(position, GamePlayUtility::CalculatorTimeMove(Position(), position, speed), std::move(moveComplete), {}, {});
}

void UnitMoveSkill::MoveCurve(Vector2 position, float time, MoveComplete moveComplete, std::vector<float> x,
                              std::vector<float> y) {
    startPosition = Position();
    // A move lasts at least one tick, so that a time of 0 does not become a divisor.
    moveTime = std::max(time, Clock::delta);
    IMovement::Move(position, std::max((position - startPosition).Length() / moveTime, 0.01f), std::move(moveComplete));
    timeStart = Clock::now;
    curveX = std::move(x);
    curveY = std::move(y);
    unit->SetVelocity({});
}

static float At(const std::vector<float>& curve, float share) {
    if (curve.empty()) return share;
    // The samples are evenly spaced: with 5 samples and a share of 0.6, place is 2.4, so the
    // result lies 40% of the way from sample 2 to sample 3. At share 1, `to` is held at the last
    // sample.
    float place = share * float(curve.size() - 1);
    size_t from = size_t(place), to = std::min(from + 1, curve.size() - 1);
    return Lerp(curve[from], curve[to], place - float(from));
}

void UnitMoveSkill::OnUpdate(Hook) {
    if (!IsMoving()) return;
    float share = std::min(float(Clock::now - timeStart) / moveTime, 1.f);
    Vector2 way = targetPosition - startPosition;
    Vector2 next = startPosition + way * Vector2(At(curveX, share), At(curveY, share));
    Vector2 size = unit->GetCapsuleColliderSize();
    bool isBlocked = GamePlayUtility::IsCollisionObstacleAndGround(*unit, size.x) ||
        GamePlayUtility::IsCollisionObstacleAndGround(*unit, next) ||
        GamePlayUtility::IsCollisionObstacleAndGroundCol(*unit, size.y);
    // A blocked move reports true if it has an x curve, and false if it does not.
    if (isBlocked) return InvokeMoveFinish(!curveX.empty());
    SetPosition(next);
    if (share >= 1) InvokeMoveFinish(true);
}
