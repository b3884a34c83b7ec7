#pragma once
#include "engine/core/Math.hpp"

// One push that a skill gives its own unit.
struct MoveData {
    FIELD(Vector2, move);  // x towards where it faces
    FIELD(float, gravityScale);
};
