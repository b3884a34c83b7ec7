// Queries of the physics world. A mask has one bit for each layer: 1 << 9 finds layer 9 only. Triggers are never found.
#pragma once
#include "engine/physics/Collider.hpp"

struct RayHit {
    Ref<Collider> collider;
    Vector2 point, normal;  // point and surface normal of the contact
    float distance = 0;     // distance from the start; 0 if the ray starts inside
    explicit operator bool() const { return bool(collider); }
};

class Physics {
public:
    // The first hit of a ray, or of a moving disc if there is a radius. Use it for objects that move far in one tick.
    static RayHit Cast(Vector2 from, Vector2 direction, float length, int mask, float radius = 0);
    // All hits of a ray or of a moving disc, the nearest first. Overlap finds all colliders that a disc at rest touches.
    static std::vector<RayHit> CastAll(Vector2 from, Vector2 direction, float length, int mask, float radius = 0);
    static Refs<Collider> Overlap(Vector2 center, float radius, int mask);
};
