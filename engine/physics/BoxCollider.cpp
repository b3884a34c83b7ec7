/*
 * Puts four corners around the object's origin and leaves placing them, and refusing a box without
 * area, to PhysicsWorld::MakePolygon.
 */
#include "engine/physics/BoxCollider.hpp"

#include "engine/physics/PhysicsWorld.hpp"

REGISTER(BoxCollider);

std::unique_ptr<b2Shape> BoxCollider::MakeShape(const Transform& place) const {
    float x = size.x / 2, y = size.y / 2;
    return PhysicsWorld::MakePolygon(place, std::array<Vector2, 4>{{{-x, -y}, {x, -y}, {x, y}, {-x, y}}});
}
