/*
 * Throws a weapon with spin; each contact with an object tagged Ground stops it and calls
 * onComplete.
 */
#include "game/combat/death/DieWeapon.hpp"

#include <numbers>

#include "engine/physics/Collider.hpp"

REGISTER(DieWeapon);

void DieWeapon::SetData(Vector2 direction, float rotation, Action<> onComplete) {
    this->onComplete = std::move(onComplete);
    rig->freezeRotation = false;
    // Converts radians to degrees: rotation 4 at mass 2 adds 2 radians, about 115 degrees, per
    // second.
    rig->angularVelocity += rotation / rig->mass * 180 / std::numbers::pi_v<float>;
    rig->AddImpulse(direction);
}

void DieWeapon::OnContactEnter(Collider& other) {
    if (other.Object().tag != "Ground") return;
    rig->SetVelocity({});
    onComplete();
}
