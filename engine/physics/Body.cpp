/*
 * Keeps an object and its library body in step with each other. PhysicsWorld::Step calls Push
 * before the library moves anything and Pull afterwards. The body is made on first demand by Shape
 * and freed by Release, after which colliders attach anew. What both sides last agreed on is kept
 * in seen, place and angle, so that each direction carries over only what has changed since.
 */
#include "engine/physics/PhysicsWorld.hpp"

REGISTER(Body);

static b2BodyType KindOf(BodyKind kind) {
    return kind == BodyKind::Dynamic ? b2_dynamicBody : kind == BodyKind::Kinematic ? b2_kinematicBody : b2_staticBody;
}

void Body::OnEnable(Hook) {
    PhysicsWorld::Join();
    PhysicsWorld::bodies.push_back(this);
    for (Collider* each : PhysicsWorld::colliders) {  // existing colliders now belong to this body
        // Colliders without a library body are skipped: they look for their carrier anyway when
        // they attach.
        const SceneObject* at = each->body ? &each->Object() : nullptr;
        while (at && at != &Object()) at = at->Parent();
        if (at) each->Detach();
    }
    PhysicsWorld::hasNew = true;
}

void Body::OnDisable(Hook) {
    std::erase(PhysicsWorld::bodies, this);
    Release();
    velocity = {};
}

// Frees the library's body. In the next step, the colliders that belonged to it look for another one.
void Body::Release() {
    if (!body) return;
    for (Collider* each : PhysicsWorld::colliders)
        if (each->body == body) {
            // Destroying the body also frees its fixtures, so no collider may keep a pointer to
            // either.
            each->body = nullptr;
            each->fixture = nullptr;
        }
    PhysicsWorld::Get().DestroyBody(std::exchange(body, nullptr));
    PhysicsWorld::hasNew = true;
}

b2Body& Body::Shape() {
    if (!body) {
        seen = Object().World();
        body = &PhysicsWorld::MakeBody(seen, KindOf(kind));
        place = seen.origin;
        angle = body->GetAngle();
        body->GetUserData().pointer = reinterpret_cast<uintptr_t>(this);
        Weigh();
    }
    return *body;
}

void Body::Weigh() {
    if (!body) return;
    b2MassData data;
    body->ResetMassData();
    body->GetMassData(&data);
    builtMass = mass;
    // Scales the inertia along with the mass: shapes that weigh 2 with an inertia of 3 give 1.5
    // for a mass of 1. The condition avoids a division by zero if no shape has weight.
    if (data.mass > 0) data.I *= mass / data.mass;
    data.mass = mass;
    body->SetMassData(&data);
}

void Body::Push() {
    // The kind is fixed when the body is made, so a change needs a new one. Colliders join it
    // later in the same step.
    if (body && body->GetType() != KindOf(kind)) Release();
    Shape();
    const Transform& now = Object().World();
    if (!IsSame(now, seen)) {
        if (now.xx != seen.xx || now.xy != seen.xy) angle = AngleOf(now);
        place = now.origin;
        seen = now;
        body->SetTransform(ToBox(place), angle);
    }
    if (body->IsFixedRotation() != freezeRotation) {
        body->SetFixedRotation(freezeRotation);
        // SetFixedRotation makes the library compute the mass from the shapes again, which would
        // lose ours.
        Weigh();
    }
    if (mass != builtMass) Weigh();
    body->SetGravityScale(gravityScale);
    body->SetLinearVelocity(ToBox(velocity));
    body->SetAngularVelocity(angularVelocity / degreesOfRadian);
}

void Body::Pull() {
    velocity = FromBox(body->GetLinearVelocity());
    // A speed has to be set again before the next step to stay free of friction.
    isDriven = false;
    angularVelocity = body->GetAngularVelocity() * degreesOfRadian;
    Vector2 newPlace = FromBox(body->GetPosition());
    float turned = (body->GetAngle() - angle) * degreesOfRadian;
    // A parent may have moved the object along. Dynamic bodies stay where physics has put them; others follow the parent.
    bool isMoved = newPlace != place || (kind == BodyKind::Dynamic && !IsSame(Object().World(), seen));
    if (isMoved) Object().SetPosition(newPlace);
    if (turned != 0) {
        // Under a mirrored parent, a local rotation turns the other way in the world.
        bool isMirrored = Object().Parent() && Object().Parent()->World().IsMirrored();
        Object().SetLocalRotation(Object().LocalRotation() + (isMirrored ? -turned : turned));
    }
    // If nothing was written, seen stays as it is, so the next Push notices a move by the parent
    // and takes the body along.
    if (isMoved || turned != 0) seen = Object().World();
    place = newPlace;
    angle = body->GetAngle();
}
