/*
 * Keeps one library fixture in line with the settings and position of a collider. PhysicsWorld
 * calls Refresh, which attaches the collider to a library body if it has none, and calls Build
 * when its form relative to that body has changed. Detach undoes this, and the next Refresh starts
 * from the beginning. The touches are shared with the collider at the other end.
 */
#include "engine/physics/PhysicsWorld.hpp"

void Collider::OnEnable(Hook) {
    PhysicsWorld::Join();
    PhysicsWorld::colliders.push_back(this);
    PhysicsWorld::hasNew = true;
}

void Collider::OnDisable(Hook) {
    std::erase(PhysicsWorld::colliders, this);
    // Detach comes first: the library then reports ended contacts, and Touch::Count must still
    // find their touches in the list. EndTouches then tells the listeners at once.
    Detach();
    EndTouches();
}

void Collider::StartAnew() {
    Detach();
    EndTouches();
    PhysicsWorld::hasNew = true;
}

void Collider::EndTouches() {
    // Takes the list away first, because Settle removes the touch from the lists of both
    // colliders.
    for (auto& touch : std::exchange(touches, {})) {
        touch->contacts = 0;
        touch->Settle();
    }
}

bool Collider::Contains(Vector2 point) const {
    // Lets a collider that was enabled since the last step answer too. The line of a ChainCollider
    // contains no point.
    PhysicsWorld::RefreshNew();
    return fixture && fixture->TestPoint(ToBox(point));
}

// A trigger only detects walls and other triggers if its body is dynamic. Unless it belongs to a dynamic Body, it gets one
// of its own, which has no gravity.
void Collider::Attach() {
    parent = Object().Parent();
    carrier = nullptr;
    for (const SceneObject* at = &Object(); at && !carrier; at = at->Parent())
        if (Body* found = at->Get<Body>(); found && found->IsActive()) carrier = found;
    // The carrier is kept even if the trigger gets its own body: Touch::Tell still informs a
    // kinematic Body of its trigger's events.
    isCarried = carrier && (!isTrigger || carrier->kind == BodyKind::Dynamic);
    seen = Object().World();
    if (isCarried) {
        body = &carrier->Shape();
    } else {
        body = &PhysicsWorld::MakeBody(seen, isTrigger ? b2_dynamicBody : b2_staticBody);
        body->SetGravityScale(0);
    }
    built.isTrigger = isTrigger;
}

void Collider::Detach() {
    if (!body) return;
    if (!isCarried) PhysicsWorld::Get().DestroyBody(body);
    else if (fixture) {
        body->DestroyFixture(fixture);
        // Removing a fixture makes the library recompute the mass, so it has to be set again.
        carrier->Weigh();
    }
    body = nullptr;
    fixture = nullptr;
}

bool Collider::Form::IsNear(const Form& other) const {
    // The relative place is computed anew in each step and varies by rounding. An exact comparison
    // would keep rebuilding the shape of a moving body.
    auto isNear = [](float a, float b) { return std::fabs(a - b) < 1e-4f; };
    return isNear(place.xx, other.place.xx) && isNear(place.xy, other.place.xy) && isNear(place.yx, other.place.yx) &&
        isNear(place.yy, other.place.yy) && isNear(place.origin.x, other.place.origin.x) &&
        isNear(place.origin.y, other.place.origin.y) && offset == other.offset && measure == other.measure &&
        friction == other.friction && bounce == other.bounce;
}

void Collider::Refresh() {
    if (!body && IsEmpty()) return;
    if (body && (parent != Object().Parent() || isTrigger != built.isTrigger)) Detach();
    bool isNew = !body;
    if (isNew) Attach();
    const Transform& place = Object().World();
    // Only a body of its own follows the object here; that of a carrier was moved by Body::Push.
    if (!isCarried && !IsSame(place, seen)) {
        seen = place;
        body->SetTransform(ToBox(place.origin), AngleOf(place));
    }
    b2Vec2 x = body->GetWorldVector({1, 0}), origin = body->GetPosition();
    // Undoes the body's position and rotation: with a body at (10, 0) turned by 90 degrees, an
    // object at (12, 1) gets the relative origin (1, -2).
    Form form{
        Transform{x.x, -x.y, x.y, x.x, {}} * Transform{place.xx, place.xy, place.yx, place.yy, place.origin - FromBox(origin)},
        offset,
        Measure(),
        friction,
        bounce,
        isTrigger};
    // A form that yields no shape counts as built too, and is not tried again until it changes.
    if (isNew || !form.IsNear(built)) Build(form);
    else if (fixture && fixture->GetFilterData().categoryBits != 1 << (Object().layer & 15)) {
        fixture->SetFilterData(PhysicsWorld::FilterOf(Object()));
        body->SetTransform(body->GetPosition(), body->GetAngle());  // otherwise new contacts would be found one step later
    }
}

void Collider::Build(const Form& form) {
    built = form;
    // If the contact is found again in the same step, the touch's count is back above zero before
    // it is settled, and listeners hear nothing.
    if (fixture) body->DestroyFixture(std::exchange(fixture, nullptr));
    Transform place = form.place;
    // The offset is in the object's coordinates, so it turns and scales with the object.
    place.origin = place * offset;
    if (std::unique_ptr<b2Shape> shape = MakeShape(place)) {
        b2FixtureDef definition;
        definition.shape = shape.get();
        definition.isSensor = isTrigger;
        // Equal density spreads the weight by area; Body::Weigh then scales the total to the mass
        // that was set.
        definition.density = isTrigger ? 0 : 1;
        definition.friction = friction;
        definition.restitution = bounce;
        definition.filter = PhysicsWorld::FilterOf(Object());
        definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
        fixture = body->CreateFixture(&definition);
    }
    if (isCarried) carrier->Weigh();
}
