#pragma once
#include "game/combat/units/HitboxCollision.hpp"

// Gathers what all hit boxes of a unit touch. When the template is read it builds them: for each bone of the skeleton called
// "hitbox..." an object below the unit's first child that follows it and has the form of the box in the slot of that name;
// followers also for "rotate", "head" and "target_fx...".
COMPONENT_BASE(UnitCollision, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;  // also those of its own team
    Action<Collider&> OnTriggerObstacle;        // tagged "Obstacle"

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
};
