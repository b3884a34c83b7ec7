// Ground and walls: a line that stops what comes from its left side, so ground is written from left to right.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(ChainCollider, Collider) {
    FIELD(std::vector<Vector2>, points);
    FIELD(bool, isLoop);  // closed: written clockwise it is a block, anti-clockwise a cave

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return {float(points.size()), float(isLoop)}; }
};
