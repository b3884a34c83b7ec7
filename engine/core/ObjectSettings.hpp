// Settings of a scene object, which templates write on the object's own line.
#pragma once
#include "engine/core/Math.hpp"
#include "engine/core/Type.hpp"

struct ObjectSettings {
    FIELD(std::string, tag);
    FIELD(int, layer);  // physics layer
    FIELD(bool, active, true);
    FIELD(Vector2, position);
    FIELD(Vector2, scale, 1, 1);
    FIELD(float, rotation);
    FIELD(float, depth);  // within the same drawing order: higher is further back
};
