// The Box2D world behind bodies and colliders. Only the source files of this folder use it.
#pragma once
#include <box2d/box2d.h>

#include <span>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"

// Replaces a vector with NaN or infinity by zero, and logs an error. The library would abort on it, but a division by zero in
// the game must not end the program.
b2Vec2 NoNumbers();
inline b2Vec2 ToBox(Vector2 v) { return std::isfinite(v.x + v.y) ? b2Vec2(v.x, v.y) : NoNumbers(); }
inline Vector2 FromBox(b2Vec2 v) { return {v.x, v.y}; }
constexpr float degreesOfRadian = 57.29577951f;
inline float AngleOf(const Transform& place) {
    float angle = place.Degrees() / degreesOfRadian;
    return std::isfinite(angle) ? angle : 0;
}

inline bool IsSame(const Transform& a, const Transform& b) { return std::memcmp(&a, &b, sizeof a) == 0; }

// The contact of two colliders. It can consist of several contacts of the library, such as one for each edge of a chain. These
// end and begin again when a collider is rebuilt, so events are only raised for what has changed by the end of a step.
struct Touch {
    Ref<Collider> ends[2];
    int contacts = 0;
    bool isTrigger = false;
    bool isTold[2] = {false, false};  // whether each side has got its enter event, and still needs an exit event

    static void Count(b2Contact& contact, int change);
    void Settle();
    void Tell(int end, bool isEnter);
};

struct PhysicsWorld {
    static inline std::vector<Body*> bodies;  // active bodies, in the order in which they were switched on
    static inline std::vector<Collider*> colliders;
    static inline std::vector<std::shared_ptr<Touch>> changed;
    static inline bool hasNew = false;  // whether some colliders are not in the physics world yet

    static b2World& Get();
    static void Join();  // creates a new world for the first collider or body, so that earlier battles do not affect the next
    static b2Filter FilterOf(const SceneObject& object);
    static b2Body& MakeBody(const Transform& place, b2BodyType type);
    static std::unique_ptr<b2Shape> MakePolygon(const Transform& place, std::span<const Vector2> corners);
    static bool IsDriven(b2Fixture& fixture);  // whether the game has just set its body's velocity: friction is then ignored
    static void RefreshNew();
    static void Step();
};
