// A rigid body. It carries the colliders of its object and those below, and hears of all their touches.
// All settings can be changed at any time; placing the object moves the body there.
#pragma once
#include "engine/physics/Touchable.hpp"

class b2Body;

// A kinematic body keeps its velocity whatever it meets, and pushes others aside.
ENUM(BodyKind, Dynamic, Kinematic, Static)

struct COMPONENT_BASE(Body, Touchable) {
    FIELD(BodyKind, kind);
    FIELD(float, mass, 1);
    FIELD(float, gravityScale, 1);
    FIELD(bool, freezeRotation, true);
    FIELD(float, angularVelocity);  // degrees a second

    // Metres a second, at most 120. Whoever sets it in each tick moves just as fast; what is pushed once is slowed by friction.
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
    void Push();   // settings and place to the physical world
    void Pull();   // what the step has made of them
    void Weigh();  // the mass is the body's, however many colliders it has
    void Release();

    Vector2 velocity;
    bool isDriven = false;
    b2Body* body = nullptr;
    Transform seen;  // the object's place when it was last in line with the body's
    Vector2 place;   // the body's
    float angle = 0, builtMass = 0;
};
