#pragma once
#include "engine/core/Math.hpp"

struct BaseEnemy;

// For the AI components: whether an enemy stands where its normal attack can hit a target on a ledge, or below one.
class AttackPlace {
public:
    // Leaves a place from which it would never hit. False if there is no need, or no way.
    static bool Change(BaseEnemy& unit);
    static bool HasGround(Vector2 place);  // whether a unit would stand at about that height
};
