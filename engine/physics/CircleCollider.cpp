/*
 * Makes a circle around the placed origin, or none if the radius is not positive.
 */
#include "engine/physics/CircleCollider.hpp"

#include <algorithm>

#include "engine/physics/PhysicsWorld.hpp"

REGISTER(CircleCollider);

std::unique_ptr<b2Shape> CircleCollider::MakeShape(const Transform& place) const {
    auto shape = std::make_unique<b2CircleShape>();
    shape->m_p = ToBox(place.origin);
    // A circle cannot be stretched, so the longer axis counts: radius 0.5 at scale (2, 1) becomes
    // 1.
    shape->m_radius = radius * std::max(std::hypot(place.xx, place.xy), std::hypot(place.yx, place.yy));
    // Written this way round, it also refuses a radius that is no number.
    if (!(shape->m_radius > 0)) return nullptr;
    return shape;
}
