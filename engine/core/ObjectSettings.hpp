// Settings of a scene object that its template may give on the object's own line.
#pragma once
#include "engine/core/Math.hpp"
#include "engine/core/Type.hpp"

struct ObjectSettings {
    FIELD(std::string, tag);
    FIELD(int, layer);  // of physics
    FIELD(bool, active, true);
    FIELD(Vector2, position);
    FIELD(Vector2, scale, 1, 1);
    FIELD(float, rotation);
    FIELD(float, depth);  // among things of the same drawing order: higher stands behind
};
