// The collision and trigger events of bodies and colliders. Both ends are told after the bodies have moved, each with the other's
// collider: a trigger's touches as Trigger, those of two solid colliders as Collision.
//     PART(Collider, zone);
//     void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &FlagMap::HandleOnTriggerEnter}; }
//     void HandleOnTriggerEnter(Collider& other) { if (IUnit* unit = other.Get<IUnit>()) ... }
// Every enter is followed by an exit, at once when the other end is switched off or destroyed. Who is switched off himself
// hears nothing: a list of touched things is cleared in OnDisable.
#pragma once
#include "engine/core/SceneObject.hpp"

struct Collider;

struct COMPONENT_BASE(Touchable, Component) {
    Action<Collider&> OnTriggerEnter, OnTriggerExit, OnCollisionEnter, OnCollisionExit;
};
