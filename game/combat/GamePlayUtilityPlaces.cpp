// Queries about positions: where units can stand, how far they can move, and how far they reach.
#include "engine/core/Log.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/MathUtility.hpp"

// A single thin ray: only what lies on that line is found, so the height each caller picks decides
// which obstacles count. Without a mask it looks for all scenery.
static RayHit Look(Vector2 from, Vector2 direction, float length, int mask = LayerConstants::SceneryMask) {
    return Physics::Cast(from, direction, length, mask);
}
// Gives 1 for 0 as well, so a ray built from it has a direction even when the unit is not moving.
static float SideOf(float way) { return way < 0 ? -1.f : 1.f; }

// ---- ground and walls

Vector2 GamePlayUtility::GetPositionGround(Vector2 startPosition, Vector2 direction, float distance) {
    RayHit ground = Look(startPosition, direction, distance, LayerConstants::GroundMask);
    // A miss cannot be told from ground that lies exactly at the start.
    return ground ? ground.point : startPosition;
}
Vector2 GamePlayUtility::GetPositionGround(const DynamicUnit& unit) {
    // Starting 5 metres above the unit finds ground even if its feet are slightly inside it; the
    // 20 metres then reach 15 below the feet. If nothing is hit, the result is the start of the
    // ray, 5 metres above the unit.
    return GetPositionGround(unit.Position() + Vector2(0, 5), {0, -1}, 20);
}

bool GamePlayUtility::IsCollisionObstacleAndGround(const DynamicUnit& unit, float width) {
    float inset = 0.1f;  // lets a unit that touches a wall move away from it
    // For width 2 the ray runs from 0.9 left of the middle to 0.9 right of it. The width must be
    // above 0.2, or no length is left.
    return bool(Look(unit.MiddlePosition() - Vector2(width / 2 - inset, 0), {1, 0}, width - 2 * inset));
}
bool GamePlayUtility::IsCollisionObstacleAndGroundCol(const DynamicUnit& unit, float height) {
    // Starts just above the feet so that the floor the unit stands on is not hit, and ends 0.05
    // below `height`: for 2 metres it covers 0.05 to 1.95.
    return bool(Look(unit.Position() + Vector2(0, 0.05f), {0, 1}, height - 0.1f));
}

// Also tests the metre beyond `positionNext`, because of the body's width.
bool GamePlayUtility::IsCollisionObstacleAndGround(const DynamicUnit& unit, Vector2 positionNext) {
    float way = positionNext.x - unit.Position().x;
    // Looks two metres above the feet, so lower steps do not count. Only the horizontal part of
    // the way is tested.
    return bool(Look(unit.Position() + Vector2(0, 2), {SideOf(way), 0}, std::abs(way) + 1));
}
static Vector2 ClipStep(const DynamicUnit& unit, Vector2 positionNext, int mask) {
    float way = positionNext.x - unit.Position().x;
    RayHit end = Look(unit.Position() + Vector2(0, 0.05f), {SideOf(way), 0}, std::abs(way) + 1, mask);
    // Stops half a metre before the hit to leave room for the body, and keeps the wanted height.
    // From x = 0 to 3 with a wall at 3.4, the ray is 4 long, hits, and the result is x = 2.9.
    return end ? Vector2(end.point.x - SideOf(way) / 2, positionNext.y) : positionNext;
}
Vector2 GamePlayUtility::CheckCollisionObstacleAndGround(const DynamicUnit& unit, Vector2 positionNext) {
    return ClipStep(unit, positionNext, LayerConstants::SceneryMask);
}
Vector2 GamePlayUtility::CheckCollisionGround(const DynamicUnit& unit, Vector2 positionNext) {
    return ClipStep(unit, positionNext, LayerConstants::GroundMask);
}

// The last point that the unit can reach. Looks for ground one metre above the feet, and for walls two metres above them.
static Vector2 EndOfWay(const DynamicUnit& unit, Vector2 direction, float range, bool& isStopped) {
    // The result keeps the height of the ray it came from: one metre above the feet, or two if the
    // wall ray decides. Callers that need the height of the feet must restore it, as the two-sided
    // GetPositionTeleport does.
    Vector2 start = unit.Position() + Vector2(0, 1), end = start + direction * range;
    RayHit ground = Look(start, direction, range, LayerConstants::GroundMask);
    RayHit wall = Look(start + Vector2(0, 1), direction, range, LayerConstants::ObstacleMask);
    isStopped = ground || wall;
    Vector2 toGround = ground ? ground.point : end, toWall = wall ? wall.point : end;
    // A ray that hits nothing counts as reaching the goal, so the nearer hit wins.
    return (toGround - start).Length() < (toWall - start).Length() ? toGround : toWall;
}
Vector2 GamePlayUtility::GetEndPosition(const DynamicUnit& unit, Vector2 direction, float range) {
    bool isStopped = false;
    Vector2 end = EndOfWay(unit, direction, range, isStopped);
    // Only a stopped move is shortened: with range 5 to the right, a wall 3 metres away gives 2.5,
    // and a free way gives 5.
    return isStopped ? end - Vector2(SideOf(end.x - unit.Position().x) / 2, 0) : end;
}
Vector2 GamePlayUtility::GetEndPosition(const DynamicUnit& unit, Vector2 position) {
    Vector2 way = position - unit.Position();
    return GetEndPosition(unit, way.Normalized(), std::abs(way.x));
}

// Always stops a metre before the end, even if nothing is in the way.
Vector2 GamePlayUtility::GetEndPositionTeleport(const DynamicUnit& unit, Vector2 direction, float range) {
    bool isStopped = false;
    return EndOfWay(unit, direction, range, isStopped) - Vector2(SideOf(direction.x), 0);
}
Vector2 GamePlayUtility::GetPositionTeleport(const DynamicUnit& unit, float range, bool forceLeft) {
    return GetEndPositionTeleport(unit, {forceLeft ? -1.f : 1.f, 0}, range);
}
Vector2 GamePlayUtility::GetPositionTeleport(const DynamicUnit& unit, float range) {
    // Tries both sides and takes the longer way; a tie goes left. With range 5, a wall 2 metres to
    // the left leaves 1 metre there, while a free right side gives 4, so the unit goes right.
    Vector2 left = GetPositionTeleport(unit, range, true), right = GetPositionTeleport(unit, range, false);
    bool isRight = (right - unit.Position()).Length() > (left - unit.Position()).Length();
    return {isRight ? right.x : left.x, unit.Position().y};
}

Vector2 GamePlayUtility::CalculateVelocity(Vector2 position, Vector2 target) {
    // `heights[n]`: how high the unit jumps, in metres, when the target is n metres away.
    constexpr float gravity = 35, heights[] = {2, 2, 2, 3, 3, 3.5f, 4, 4.5f, 5, 5.5f};
    Vector2 way = target - position;
    // The distance is rounded up and capped at 9, the last index of the table. The second term
    // puts the top of the jump at least 0.8 above a higher target, so the arc can come down on it.
    float height = std::max(heights[int(std::min(std::ceil(std::abs(way.x)), 9.f))], way.y + 0.8f);
    // Time to rise to the top plus time to fall from there to the target's height. For a level
    // target 4 metres away the height is 3, each half takes about 0.41 seconds, and the launch
    // velocity is about (4.83, 14.49). The unit lands there only if it falls at the same gravity
    // of 35.
    float time = std::sqrt(2 * height / gravity) + std::sqrt(2 * std::max(height - way.y, 0.f) / gravity);
    Log::Info("disX: {} h:{}", std::abs(way.x), height);
    return {way.x / time, std::sqrt(2 * gravity * height)};
}

void GamePlayUtility::AddForce(Body& body, Vector2 position, float time) {
    // Guards the division below; the body then keeps its velocity.
    if (time == 0) return Log::Error("time {}", time);
    // Clears the old speed first, because the impulse adds to it.
    body.SetVelocity({});
    // Multiplying by the mass cancels it out again: 6 metres in 2 seconds gives 3 metres per
    // second for any body. Gravity is not allowed for.
    body.AddImpulse((position - body.Position()) * (body.mass / std::abs(time)));
}

// ---- reach and distance

Vector2 GamePlayUtility::CalculateAttackPosition(Vector2 currentPosition, Vector2 targetPosition, float range) {
    float distance = (targetPosition - currentPosition).Length();
    // The extra 0.1 puts the unit just inside the range: at distance 10 with range 3 it moves 7.1
    // and stands 2.9 away.
    return distance < range ? currentPosition : CalculatorPositionEnd(currentPosition, targetPosition, distance - range + 0.1f);
}
bool GamePlayUtility::IsValidDistanceAttack(const DynamicUnit& unit, const DynamicUnit& target, float range) {
    return std::abs(target.Position().x - unit.Position().x) <= (range > 0 ? range : 0.5f);
}
Vector2 GamePlayUtility::CalculatorPositionEnd(Vector2 start, Vector2 end, float distance) {
    // The distance is not limited by `end`, so a larger one leads past it.
    return start + (end - start).Normalized() * distance;
}

float GamePlayUtility::CalculateDelayTimeAOE(const DynamicUnit& target, Vector2 start, float size, float timeMulti) {
    // With size 4 and timeMulti 2, a target 1 metre away waits 0.5 seconds. The cap lets targets
    // beyond the size wait the full 2 seconds.
    return std::min(std::abs(target.Position().x - start.x) / size, 1.f) * timeMulti;
}

// ---- places on units

Vector2 GamePlayUtility::GetPosition(const Component& sender, float x, float y) {
    // As 0 means "keep the sender's", a coordinate of exactly 0 cannot be requested.
    return {x != 0 ? x : sender.Position().x, y != 0 ? y : sender.Position().y};
}

Vector2 GamePlayUtility::GetEffectPosition(const DynamicUnit& unit, EffectPositionType type) {
    switch (type) {
        case EffectPositionType::None: return {};
        case EffectPositionType::Bot: return unit.Position();
        case EffectPositionType::Top: return unit.HeadPosition();
        case EffectPositionType::UpperTop: return unit.HeadPosition() + Vector2(0, 0.2f);
        default: return unit.MiddlePosition();
    }
}
Vector2 GamePlayUtility::VectorFollowFaceUnit(const DynamicUnit& unit, Vector2 direction) {
    return unit.IsLeft() ? Vector2(-direction.x, direction.y) : direction;
}
Vector2 GamePlayUtility::GetForceDirection(float radians, bool isLeft) {
    // A unit facing left is pushed to the right: an angle of 0 gives (1, 0) for it and (-1, 0) for
    // one facing right.
    return {isLeft ? std::cos(radians) : -std::cos(radians), std::sin(radians)};
}
Vector2 GamePlayUtility::RandomPosition(Vector2 position, float x, float y) {
    // Both axes are drawn separately, so the points fill a rectangle, not a circle.
    return position + Vector2(MathUtility::Random(-x, x), MathUtility::Random(-y, y));
}
void GamePlayUtility::SetLocalScaleFlip(SceneObject& object, bool isFlip) {
    // Flips relative to the current scale, so a second call with false turns the object back.
    if (!isFlip) object.SetLocalScale(object.LocalScale() * Vector2(-1, 1));
}
