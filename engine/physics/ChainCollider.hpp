// Shape of ground and walls: a line that only stops what comes from its left side. Write the points of ground from left to
// right, so that this side is the top.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(ChainCollider, Collider) {
    FIELD(std::vector<Vector2>, points);
    FIELD(bool, isLoop);  // closes the line: clockwise it is a solid block, anti-clockwise a cave

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return {float(points.size()), float(isLoop)}; }
};
