// Collision shape of crates, walls and trigger zones: a rectangle.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(BoxCollider, Collider) {
    FIELD(Vector2, size, 1, 1);

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return size; }
};
