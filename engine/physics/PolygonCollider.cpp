/*
 * Builds the library's polygon shape from the corners, and raises a version number with each new
 * set, so that Measure reports a different value.
 */
#include "engine/physics/PolygonCollider.hpp"

#include "engine/physics/PhysicsWorld.hpp"

REGISTER(PolygonCollider);

void PolygonCollider::SetPoints(std::vector<Vector2> all) {
    points = std::move(all);
    version++;
}

std::unique_ptr<b2Shape> PolygonCollider::MakeShape(const Transform& place) const {
    if (points.size() > b2_maxPolygonVertices)
        Log::Error("'{}' has a polygon with more than {} points", Name(), b2_maxPolygonVertices);
    return PhysicsWorld::MakePolygon(place, points);
}
