// The physics body of a unit: velocity, gravity, ground and map walls.
#include "engine/physics/Body.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/map/MapBound.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/constants/TagConstants.hpp"

constexpr float probeRadius = 0.4f;  // radius of the ground test at the feet
constexpr float ledge = 0.5f;        // the highest step down that does not count as a fall

Vector2 IUnit::GetVelocity() const { return myRigid ? myRigid->Velocity() : Vector2(); }
void IUnit::SetVelocity(Vector2 velocity) {
    if (myRigid) myRigid->SetVelocity(velocity);
}
// Both axes are zeroed, so a unit in the air also loses its falling speed at that moment.
void IUnit::SetTimeoutVelocity(float timeOut) { resetVelocity = Delay(timeOut, {this, &IUnit::SetVelocity, Vector2()}); }

Vector2 IUnit::GetCapsuleColliderSize() const {
    auto* collider = Get<CapsuleCollider>();
    return collider ? collider->size : Vector2();
}

void IUnit::SetGravityScale(float gravityScale) {
    if (!myRigid) return;
    // The velocity shrinks by the same factor as the scale: going from 2 to 0.5 turns (4, -8) into
    // (1, -2), and going to 0 stops the unit. With scales of 0 or more, the divisor is above 0
    // here.
    if (gravityScale < myRigid->gravityScale) SetVelocity(GetVelocity() * (gravityScale / myRigid->gravityScale));
    myRigid->gravityScale = gravityScale;
}
void IUnit::SetGravityScale(float gravityScale, float timeOut) {
    SetGravityScale(gravityScale);
    restoreGravityScale = RestoreGravityScale(timeOut);
}
void IUnit::SetCanGravityScale(bool isCan, float timeOut) {
    // This overload has no parameter named gravityScale, so the name means the member, which holds
    // the template's value.
    if (isCan) SetGravityScale(gravityScale);
    else SetGravityScale(0, timeOut);
}
Routine IUnit::RestoreGravityScale(float time) {
    // A time of 0 leaves the changed scale in place until someone sets it again.
    if (time <= 0) co_return;
    co_await Seconds(time);
    // Written directly to the body, so the velocity is not reduced even when the scale drops, as
    // from 3 back to 1.
    if (myRigid) myRigid->gravityScale = gravityScale;
}

// ---- ground

static bool IsGroundAt(Vector2 center, float radius) {
    for (Collider& ground : Physics::Overlap(center, radius, LayerConstants::GroundMask))
        if (ground.Object().tag == TagConstants::Ground) return true;
    return false;
}
static bool IsGround(const Collider& collider) {
    return collider.Object().tag == TagConstants::Ground && collider.Object().layer == LayerConstants::Ground;
}

// The circle reaches a little below the feet, since bodies rest a hair above the ground.
bool IUnit::IsGround() const { return IsGroundAt(Position() + Vector2(0, probeRadius), probeRadius + 0.05f); }

bool IUnit::IsCloseToGround(float distance) const {
    // The ray starts 1 above the feet, so ground level with them is still hit; the comparison adds
    // that 1 back. For a distance of 0.5, hits up to 1.5 count.
    RayHit hit = Physics::Cast(Position() + Vector2(0, 1), {0, -1}, 100, LayerConstants::GroundMask);
    return !hit || hit.distance <= distance + 1;
}

bool IUnit::IsFallFromGround() const {
    // The downward speed is required so that a jump, which also leaves the ground, does not count.
    return !Physics::Cast(Position(), {0, -1}, 1, LayerConstants::GroundMask) && GetVelocity().y < 0;
}

void IUnit::SetIsGrounded(bool value) {
    // The ground tests run again and again; this keeps OnLandChange to real changes.
    if (value == isGrounded) return;
    isGrounded = value;
    OnLandChange(Self(), value);
}

void IUnit::UpdateGroundHero() {
    bool isGround = IsGround();
    // Keeps a hero grounded on small steps: with the ground 0.3 below the feet nothing changes,
    // with 0.8 the hero has left it. Landing takes effect at once.
    if (isGround || !isGrounded || !IsCloseToGround(ledge)) SetIsGrounded(isGround);
}
void IUnit::UpdateGroundEnemy() {
    // This circle is centred on the feet and reaches 0.4 below them, while the one for heroes
    // reaches only 0.05.
    if (isCheckUpdateGround) SetIsGrounded(IsGroundAt(Position(), probeRadius));
}

void IUnit::HandleOnCollisionEnter(Collider& other) {
    // The leading :: picks the function for colliders, which the member IsGround would otherwise
    // hide.
    if (teamType == TeamType::Enemy && !isCheckUpdateGround && ::IsGround(other)) SetIsGrounded(true);
    auto* bound = other.Get<MapBound>();
    if (bound && (bound->boundType == MapBoundType::Pivod || bound->boundType == MapBoundType::BlockPort))
        mapBoundColliders.Add(*bound);
    OnContactEnter(other);
}

// A wall is listed once for each of its colliders that the unit touches, so remove only one entry.
static void RemoveOnce(Refs<MapBound>& bounds, const MapBound& left) {
    Refs<MapBound> rest;
    bool isFound = false;
    for (MapBound& bound : bounds) {
        // exchange returns false for the first match, which is dropped, and true for later ones,
        // which stay: leaving A turns A, B, A into B, A.
        if (&bound != &left || std::exchange(isFound, true)) rest.Add(bound);
    }
    bounds = rest;
}

void IUnit::HandleOnCollisionExit(Collider& other) {
    if (::IsGround(other)) {
        if (teamType == TeamType::Enemy && !isCheckUpdateGround) SetIsGrounded(false);
        // isGrounded still holds the result of the last ground test, so it tells whether the ally
        // was standing before this contact ended.
        if (teamType == TeamType::Ally && isGrounded && IsFallFromGround()) OnFallFromGround(Self());
    }
    // The type needs no test here: a wall that was not listed matches no entry, and the list stays
    // as it is.
    if (auto* bound = other.Get<MapBound>()) RemoveOnce(mapBoundColliders, *bound);
}
