#pragma once
#include "engine/core/Math.hpp"

struct BaseEnemy;

// Moves an enemy whose normal attack cannot reach a target on a ledge, or below one. The AI components use it.
class AttackPlace {
public:
    // Moves the enemy if its attacks can never hit from where it stands. Returns whether the enemy moves.
    static bool Change(BaseEnemy& unit);
    static bool HasGround(Vector2 place);  // whether there is ground to stand on at about the height of `place`
};
