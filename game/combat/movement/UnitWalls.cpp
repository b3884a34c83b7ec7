#include "game/combat/movement/UnitWalls.hpp"

#include "engine/physics/Physics.hpp"
#include "game/combat/LayerConstants.hpp"

REGISTER(UnitWalls);

void UnitWalls::OnEnable(Hook) { lastPlace = Position(); }

void UnitWalls::PlaceAt(Vector2 position) {
    SetPosition(position);
    lastPlace = position;
}

void UnitWalls::OnLateUpdate(Hook) {
    Vector2 place = Position(), end = StopMove(lastPlace, place, unit->GetCapsuleColliderSize().x * unit->Size() / 2);
    if (end != place) SetPosition(end);
    lastPlace = end;
}

Vector2 UnitWalls::StopMove(Vector2 from, Vector2 to, float halfWidth) {
    constexpr float aboveCrates = 5;  // height in metres at which walls are searched: only walls and gates are so high
    float way = to.x - from.x;
    if (way == 0) return to;
    RayHit wall = Physics::Cast({from.x, aboveCrates}, {way, 0}, std::abs(way), LayerConstants::ObstacleMask);
    bool isInside = wall.distance == 0;  // a gate has closed on the unit: it may leave to either side
    return wall && !isInside ? Vector2(wall.point.x - std::copysign(halfWidth, way), to.y) : to;
}
