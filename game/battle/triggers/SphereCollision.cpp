/*
 * Passes the trigger's events on as plain scene objects, so that listeners do not deal with
 * colliders.
 */
#include "game/battle/triggers/SphereCollision.hpp"

REGISTER(SphereCollision);

void SphereCollision::OnCreate(Hook) {
    sphere->OnTriggerEnter += {this, [](SphereCollision& self, Collider& other) { self.OnEnter(other.Object()); }};
    sphere->OnTriggerExit += {this, [](SphereCollision& self, Collider& other) { self.OnExit(other.Object()); }};
}
