// Shape of ground and walls: a line from point to point, which only stops what comes from the left of its direction. Write
// the points of ground from left to right, so that it stops what comes from above.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(ChainCollider, Collider) {
    FIELD(std::vector<Vector2>, points);
    FIELD(bool, isLoop);  // closes the line: clockwise it is a solid block, anti-clockwise a cave

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    Vector2 Measure() const override { return {float(points.size()), float(isLoop)}; }
};
