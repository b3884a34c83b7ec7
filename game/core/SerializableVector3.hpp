// A point as data files store it. The game is flat, so z is dropped when a point is converted.
#pragma once
#include <fmt/core.h>

#include "engine/core/Math.hpp"
#include "engine/core/Type.hpp"

struct SerializableVector3 {
    FIELD(float, x);
    FIELD(float, y);
    FIELD(float, z);

    SerializableVector3() = default;
    SerializableVector3(float x, float y, float z) : x(x), y(y), z(z) {}
    SerializableVector3(Vector2 point) : SerializableVector3(point.x, point.y, 0) {}
    operator Vector2() const { return {x, y}; }
    std::string ToString() const { return fmt::format("[{}, {}, {}]", x, y, z); }
};
