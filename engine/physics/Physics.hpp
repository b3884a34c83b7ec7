// Asks the physical world. Masks have a bit for each layer: 1 << 9 meets layer 9 alone. Triggers are never met.
#pragma once
#include "engine/physics/Collider.hpp"

struct RayHit {
    Ref<Collider> collider;
    Vector2 point, normal;  // where it was touched
    float distance = 0;     // how far the ray had come; 0 when it began inside
    explicit operator bool() const { return bool(collider); }
};

class Physics {
public:
    // What a ray meets first, or with a radius a disc on its way: the safe test for what flies far in one tick.
    static RayHit Cast(Vector2 from, Vector2 direction, float length, int mask, float radius = 0);
    // All that it meets, and all that a disc touches: the nearest first.
    static std::vector<RayHit> CastAll(Vector2 from, Vector2 direction, float length, int mask, float radius = 0);
    static Refs<Collider> Overlap(Vector2 center, float radius, int mask);
};
