// Collision shape of walking units: a box with cut corners, which slides over edges.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(CapsuleCollider, Collider) {
    FIELD(Vector2, size, 0.8f, 1.6f);

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return size; }
};
