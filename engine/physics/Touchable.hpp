// The collision and trigger events of bodies and colliders. After each physics step, both sides of a contact get an event with
// the other side's collider: Trigger events if one of them is a trigger, else Collision events.
//     PART(Collider, zone);
//     void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &FlagMap::HandleOnTriggerEnter}; }
//     void HandleOnTriggerEnter(Collider& other) { if (IUnit* unit = other.Get<IUnit>()) ... }
// Every enter event is followed by an exit event; if the other side is switched off or destroyed, at once. An object that is
// switched off itself gets no events, so clear lists of touched objects in OnDisable.
#pragma once
#include "engine/core/SceneObject.hpp"

struct Collider;

struct COMPONENT_BASE(Touchable, Component) {
    Action<Collider&> OnTriggerEnter, OnTriggerExit, OnCollisionEnter, OnCollisionExit;
};
