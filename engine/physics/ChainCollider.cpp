/*
 * Places the points in the body's coordinates, drops those that nearly coincide and makes a
 * one-sided line or loop of the rest.
 */
#include "engine/physics/ChainCollider.hpp"

#include <algorithm>

#include "engine/physics/PhysicsWorld.hpp"

REGISTER(ChainCollider);

std::unique_ptr<b2Shape> ChainCollider::MakeShape(const Transform& place) const {
    std::vector<b2Vec2> corners;
    for (Vector2 point : points) {  // the library aborts on two points at the same position
        b2Vec2 corner = ToBox(place * point);
        // Measures from the last corner kept, so many tiny steps still add up to a new one.
        if (corners.empty() || b2Distance(corners.back(), corner) > 0.01f) corners.push_back(corner);
    }
    while (isLoop && corners.size() > 1 && b2Distance(corners.front(), corners.back()) <= 0.01f) corners.pop_back();
    if (corners.size() < (isLoop ? 3 : 2)) return nullptr;
    // The library's chains stop what comes from their right, ours from the left. Mirroring has
    // already swapped the sides.
    if (!place.IsMirrored()) std::reverse(corners.begin(), corners.end());
    auto shape = std::make_unique<b2ChainShape>();
    int count = int(corners.size());
    // An open chain needs a neighbour beyond each end; these continue the outer edges straight on,
    // as (-1, 0) before (0, 0) and (1, 0).
    if (isLoop) shape->CreateLoop(corners.data(), count);
    else shape->CreateChain(corners.data(), count, 2 * corners[0] - corners[1], 2 * corners[count - 1] - corners[count - 2]);
    return shape;
}
