// The Box2D world behind bodies and colliders; only the sources of this folder see it.
#pragma once
#include <box2d/box2d.h>

#include <span>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"

// The library aborts the program over numbers that are none: a division by zero somewhere in the game must not end it.
b2Vec2 NoNumbers();
inline b2Vec2 ToBox(Vector2 v) { return std::isfinite(v.x + v.y) ? b2Vec2(v.x, v.y) : NoNumbers(); }
inline Vector2 FromBox(b2Vec2 v) { return {v.x, v.y}; }
constexpr float degreesOfRadian = 57.29577951f;
inline float AngleOf(const Transform& place) {
    float angle = place.Degrees() / degreesOfRadian;
    return std::isfinite(angle) ? angle : 0;
}

inline bool IsSame(const Transform& a, const Transform& b) { return std::memcmp(&a, &b, sizeof a) == 0; }

// Two colliders that touch. A chain touches with each of its edges, a collider that is built anew touches anew: only what
// has changed when the step is over is told.
struct Touch {
    Ref<Collider> ends[2];
    int contacts = 0;
    bool isTrigger = false;
    bool isTold[2] = {false, false};

    static void Count(b2Contact& contact, int change);
    void Settle();
    void Tell(int end, bool isEnter);
};

struct PhysicsWorld {
    static inline std::vector<Body*> bodies;  // those that are on, in the order in which they were switched on
    static inline std::vector<Collider*> colliders;
    static inline std::vector<std::shared_ptr<Touch>> changed;
    static inline bool hasNew = false;  // colliders that the physical world does not know yet

    static b2World& Get();
    static void Join();  // the first in play finds a fresh world, so that the same battle runs the same again
    static b2Filter FilterOf(const SceneObject& object);
    static b2Body& MakeBody(const Transform& place, b2BodyType type);
    static std::unique_ptr<b2Shape> MakePolygon(const Transform& place, std::span<const Vector2> corners);
    static bool IsDriven(b2Fixture& fixture);
    static void RefreshNew();
    static void Step();
};
