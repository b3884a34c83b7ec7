#pragma once
#include "engine/core/Math.hpp"

// A push that a skill gives its own unit.
struct MoveData {
    FIELD(Vector2, move);        // impulse of the push; x is forwards
    FIELD(float, gravityScale);  // the unit's gravity scale during the push
};
