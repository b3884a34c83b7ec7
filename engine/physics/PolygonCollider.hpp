// Collision shape with up to eight corners.
#pragma once
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(PolygonCollider, Collider) {
    FIELD(std::vector<Vector2>, points);  // corners of a convex polygon; empty: no shape
    void SetPoints(std::vector<Vector2> points);

protected:
    std::unique_ptr<b2Shape> MakeShape(const Transform& place) const override;
    bool IsEmpty() const override { return points.empty(); }
    Vector2 Measure() const override { return {float(version), 0}; }

private:
    int version = 0;
};
