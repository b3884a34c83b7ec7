/*
 * Answers queries in two stages. ForEachPart asks the library's broad phase for shapes whose boxes
 * meet the searched area, and Meet or Part::DistanceTo then tests each one exactly. Since a chain
 * is visited edge by edge, CastAll and Overlap merge the results into one for each collider, with
 * its smallest distance, and sort them. Colliders that are new since the last step are included;
 * others are found where the library last had them.
 */
#include "engine/physics/Physics.hpp"

#include <algorithm>

#include <box2d/b2_distance.h>

#include "engine/physics/PhysicsWorld.hpp"

namespace {
// A collision shape near the searched area. A ChainCollider has one for each edge.
struct Part {
    Collider& collider;
    const b2Fixture& fixture;
    int index;
    b2Transform place;

    // The distance from a point to this shape; 0 inside.
    float DistanceTo(b2Vec2 point, b2Vec2* nearest = nullptr) const {
        b2DistanceInput input;
        input.proxyA.Set(fixture.GetShape(), index);
        input.proxyB.Set(&point, 1, 0);
        input.transformA = place;
        // The point is already in world coordinates, and only the shape has to be placed.
        input.transformB.SetIdentity();
        // The library gives polygons and edges a thin skin as radius. Only for circles is the
        // radius part of the shape.
        input.useRadii = fixture.GetType() == b2Shape::e_circle;
        b2SimplexCache cache;
        // An empty cache tells the library to start its search afresh.
        cache.count = 0;
        b2DistanceOutput output;
        b2Distance(&output, &cache, &input);
        // Inside the shape there is no nearest surface point, so the point itself is given.
        if (nearest) *nearest = output.distance > 0 ? output.pointA : point;
        return output.distance;
    }
};

template <class F> void ForEachPart(const b2AABB& area, int mask, F visit) {
    // Must precede the search, which would otherwise miss colliders that were just enabled.
    PhysicsWorld::RefreshNew();
    struct Search {
        const b2BroadPhase& all;
        int mask;
        F& visit;
        // Called by the broad phase for each box that it finds. These boxes are larger than the
        // shapes, so visit has to expect parts that lie outside the area. Asking the broad phase
        // instead of the world also yields childIndex, the edge of a chain.
        bool QueryCallback(int32 id) {
            auto* proxy = static_cast<b2FixtureProxy*>(all.GetUserData(id));
            b2Fixture& fixture = *proxy->fixture;
            if (!fixture.IsSensor() && fixture.GetFilterData().categoryBits & mask)
                visit(Part{*reinterpret_cast<Collider*>(fixture.GetUserData().pointer), fixture, proxy->childIndex,
                           fixture.GetBody()->GetTransform()});
            // Continues the search; false would end it at the first find.
            return true;
        }
    };
    const b2BroadPhase& all = PhysicsWorld::Get().GetContactManager().m_broadPhase;
    Search search{all, mask, visit};
    all.Query(&search, area);
}

b2AABB AreaOf(b2Vec2 from, b2Vec2 to, float radius) {
    // Works for either direction: from (3, 0) to (1, 0) with radius 0.5, the area goes from (0.5,
    // -0.5) to (3.5, 0.5).
    b2Vec2 margin(radius, radius);
    return {b2Min(from, to) - margin, b2Max(from, to) + margin};
}

std::optional<RayHit> Meet(const Part& part, b2Vec2 from, b2Vec2 way, float radius) {
    b2Vec2 nearest;
    bool isWithin = part.DistanceTo(from, &nearest) <= radius;
    // A start in contact is a hit at distance 0. A thin ray that starts on a chain goes on to the
    // ray cast, as a line has no inside.
    if (isWithin && (radius > 0 || part.fixture.GetType() != b2Shape::e_chain)) {
        b2Vec2 normal = from - nearest;
        // If the start lies inside, no direction leads away from the surface, so the normal points
        // back along the way.
        if (normal.Normalize() == 0) {
            normal = -way;
            normal.Normalize();
        }
        return RayHit{part.collider, FromBox(nearest), FromBox(normal), 0};
    }
    if (radius == 0) {
        b2RayCastOutput output;
        // The fraction refers to the whole way: 0.25 of a length of 8 is a distance of 2.
        if (!part.fixture.RayCast(&output, {from, from + way, 1}, part.index)) return std::nullopt;
        return RayHit{part.collider, FromBox(from + output.fraction * way), FromBox(output.normal),
                      output.fraction * way.Length()};
    }
    b2ShapeCastInput input;
    input.proxyA.Set(part.fixture.GetShape(), part.index);
    // A single point with a radius is the moving disc. Discs that overlap the shape at the start
    // were dealt with above.
    input.proxyB.Set(&from, 1, radius);
    input.transformA = part.place;
    input.transformB.SetIdentity();
    input.translationB = way;
    b2ShapeCastOutput output;
    if (!b2ShapeCast(&output, &input)) return std::nullopt;
    return RayHit{part.collider, FromBox(output.point), FromBox(output.normal), output.lambda * way.Length()};
}
}  // namespace

std::vector<RayHit> Physics::CastAll(Vector2 from, Vector2 direction, float length, int mask, float radius) {
    std::vector<RayHit> hits;
    // The direction may have any length; only the length argument counts.
    b2Vec2 start = ToBox(from), way = ToBox(direction.Normalized() * length);
    ForEachPart(AreaOf(start, start + way, radius), mask, [&](const Part& part) {
        std::optional<RayHit> hit = Meet(part, start, way, radius);
        if (!hit) return;
        // Keeps the nearest hit of a collider, for instance when a ray crosses several edges of
        // one chain.
        for (RayHit& known : hits)
            if (known.collider == hit->collider) {
                if (hit->distance < known.distance) known = *hit;
                return;
            }
        hits.push_back(*hit);
    });
    std::stable_sort(hits.begin(), hits.end(), [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return hits;
}

RayHit Physics::Cast(Vector2 from, Vector2 direction, float length, int mask, float radius) {
    std::vector<RayHit> hits = CastAll(from, direction, length, mask, radius);
    // An empty RayHit converts to false.
    return hits.empty() ? RayHit() : hits.front();
}

Refs<Collider> Physics::Overlap(Vector2 center, float radius, int mask) {
    std::vector<std::pair<float, Collider*>> found;
    b2Vec2 middle = ToBox(center);
    ForEachPart(AreaOf(middle, middle, radius), mask, [&](const Part& part) {
        float distance = part.DistanceTo(middle);
        // A shape that just touches the rim counts as found. With radius 0, only shapes at the
        // point itself remain.
        if (distance > radius) return;
        for (auto& [known, collider] : found)
            if (collider == &part.collider) {
                known = std::min(known, distance);
                return;
            }
        found.push_back({distance, &part.collider});
    });
    std::stable_sort(found.begin(), found.end(), [](auto& a, auto& b) { return a.first < b.first; });
    Refs<Collider> colliders;
    for (auto& [distance, collider] : found) colliders.Add(*collider);
    return colliders;
}
