#include "game/enemies/ai/AttackPlace.hpp"

#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "game/enemies/base/EnemyShots.hpp"

static bool HitsAtHeight(const BaseEnemy& unit) {
    constexpr float tallest = 1.5f, spellRange = 5;
    if (unit.IsRanger() && unit.bullet) return EnemyShots::CanAim(unit);
    bool isSpell = unit.IsRanger() && unit.Range() >= spellRange;  // a spell appears at the target, at any height
    return isSpell || std::abs(unit.target->Position().y - unit.Position().y) < tallest;
}

// Steps away from a target that is too high or too low: from further away, the shot can be less steep.
static bool StepAway(BaseEnemy& unit, float away) {
    constexpr float step = 2;
    Vector2 here = unit.Position();
    Vector2 goal = GamePlayUtility::CheckCollisionObstacleAndGround(unit, here + Vector2(away * step, 0));
    if (std::abs(goal.x - here.x) < step / 2) return false;
    unit.DoMoveBack(goal);
    return true;
}

static RayHit Footing(Vector2 place) { return Physics::Cast(place + Vector2(0, 1), {0, -1}, 2, LayerConstants::GroundMask); }

bool AttackPlace::HasGround(Vector2 place) { return bool(Footing(place)); }

// Leaps onto the target's ledge, and lands beside the target.
static bool LeapUp(BaseEnemy& unit, float side) {
    constexpr float distance = 1.1f, flight = 0.6f;
    for (float landing : {side, -side}) {
        RayHit footing = Footing(unit.target->Position() + Vector2(landing * distance, 0));
        Vector2 way = footing.point - unit.Position();
        if (!footing || Physics::Cast(unit.MiddlePosition(), way.Normalized(), way.Length(), LayerConstants::ObstacleMask))
            continue;
        unit.StopMoveAll();
        unit.DoLookDirection(way);
        unit.SetAnimation({unit.GetMoveType(), true, false});
        unit.unitAI->timeStart = Clock::now + flight;
        Vector2 velocity = GamePlayUtility::CalculateVelocity(unit.Position(), footing.point);
        return unit.DoMoveJump(unit.Position() + velocity * flight, velocity.Length());
    }
    return false;
}

// Runs over the nearest edge of the ledge, to get down to the target.
static bool RunDown(BaseEnemy& unit, float side) {
    constexpr float step = 0.5f, furthest = 6;
    for (float way = step; way < furthest; way += step)
        for (float toEdge : {-side, side}) {
            Vector2 place = unit.Position() + Vector2(toEdge * way, 0);
            if (AttackPlace::HasGround(place) || GamePlayUtility::IsCollisionObstacleAndGround(unit, place)) continue;
            unit.SetMoveSpeed(unit.MoveFastSpeed());
            // On its way, the target may be out of range, but nothing may call the enemy back.
            unit.StopIEDoMoveToTarget();
            unit.unitAI->timeStart = Clock::now + (way + step) / unit.MoveFastSpeed();
            unit.DoLookDirection({toEdge, 0});
            return unit.DoMove(place + Vector2(toEdge * step, 0));
        }
    return false;
}

// Flies to a place from which no ledge stops the shots.
static bool FlyIntoView(BaseEnemy& unit) {
    constexpr int furthest = 6;
    Vector2 aim = unit.target->MiddlePosition();
    auto sees = [&](Vector2 from) {
        return !Physics::Cast(from, (aim - from).Normalized(), (aim - from).Length(), LayerConstants::SceneryMask);
    };
    if (sees(unit.BulletPosition())) return false;
    for (int way = 1; way < furthest; way++)
        for (int side : {-1, 1})
            if (Vector2 place{aim.x + float(side * way), unit.Position().y}; sees(place)) return unit.DoMove(place);
    return false;
}

bool AttackPlace::Change(BaseEnemy& unit) {
    const DynamicUnit& target = *unit.target;
    bool canGo = unit.CanMove() && unit.OriginalMoveSpeed() > 0;
    if (!canGo || !target.isGrounded || !unit.IsValidDistanceAttack()) return false;
    if (unit.isFlyable) return unit.bullet && FlyIntoView(unit);
    if (!unit.isGrounded || HitsAtHeight(unit)) return false;
    float side = target.Position().x > unit.Position().x ? -1.f : 1.f;
    if (unit.IsRanger() && unit.bullet && StepAway(unit, side)) return true;
    return target.Position().y > unit.Position().y ? LeapUp(unit, side) : RunDown(unit, side);
}
