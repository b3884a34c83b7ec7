// A rigid body. The colliders of its object and of child objects belong to it, and it raises all their events. All settings can
// be changed at any time; moving the object moves the body.
#pragma once
#include "engine/physics/Touchable.hpp"

class b2Body;

// A kinematic body keeps its velocity in collisions, and pushes others aside.
ENUM(BodyKind, Dynamic, Kinematic, Static)

struct COMPONENT_BASE(Body, Touchable) {
    FIELD(BodyKind, kind);
    FIELD(float, mass, 1);
    FIELD(float, gravityScale, 1);
    FIELD(bool, freezeRotation, true);
    FIELD(float, angularVelocity);  // degrees per second

    // The velocity in metres per second, at most 120. If it is set in each tick, the body moves at exactly this speed; after a
    // single change, friction slows it.
    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value) {
        velocity = value;
        isDriven = true;
    }
    void AddImpulse(Vector2 impulse) { velocity += impulse * (1 / mass); }

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    friend struct Collider;
    friend struct PhysicsWorld;
    b2Body& Shape();
    void Push();   // copies settings and position to the physics world
    void Pull();   // copies the results of a step back
    void Weigh();  // sets the body's mass to `mass`, however many colliders it has
    void Release();

    Vector2 velocity;
    bool isDriven = false;
    b2Body* body = nullptr;
    Transform seen;  // the object's transform when it last matched the body
    Vector2 place;   // position of the body
    float angle = 0, builtMass = 0;
};
