/*
 * Builds an upright octagon from the size, anti-clockwise from the lower left, and has
 * PhysicsWorld::MakePolygon place it.
 */
#include "engine/physics/CapsuleCollider.hpp"

#include <algorithm>

#include "engine/physics/PhysicsWorld.hpp"

REGISTER(CapsuleCollider);

std::unique_ptr<b2Shape> CapsuleCollider::MakeShape(const Transform& place) const {
    // The default size gives x = 0.4, y = 0.8 and cut = 0.234: the flat bottom is 0.331 wide, and
    // each slanted side is just as long.
    float x = size.x / 2, y = size.y / 2, cut = std::min(x, y) * 0.586f;  // makes each end half an octagon
    return PhysicsWorld::MakePolygon(place,
                                     std::array<Vector2, 8>{{{-x, cut - y},
                                                             {cut - x, -y},
                                                             {x - cut, -y},
                                                             {x, cut - y},
                                                             {x, y - cut},
                                                             {x - cut, y},
                                                             {cut - x, y},
                                                             {-x, y - cut}}});
}
