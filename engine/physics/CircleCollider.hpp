// Collision shape of round objects and areas.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(CircleCollider, Collider) {
    FIELD(float, radius, 0.5f);

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return {radius, 0}; }
};
