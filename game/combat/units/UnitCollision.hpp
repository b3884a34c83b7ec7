#pragma once
#include "game/combat/units/HitboxCollision.hpp"

// Collects the contacts of all hit boxes of a unit. It creates the hit boxes when the template is read: each bone "hitbox..."
// gets an object that follows it, below the unit's first child, with the shape of the box in the slot of that name. The bones
// "rotate", "head", "target_fx..." and "Die_Position..." get objects without a shape.
struct COMPONENT_BASE(UnitCollision, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;  // raised even for units of the same team
    Action<Collider&> OnTriggerObstacle;        // raised for objects tagged "Obstacle"

    void Init();  // called at every spawn: connects the hit boxes that are active now

    void OnSetReference(Hook) override;

private:
    void HandleOnTrigger(DynamicUnit& unit, Collider& collider) { OnTrigger(unit, collider); }
    void HandleOnTriggerObstacle(Collider& collider) { OnTriggerObstacle(collider); }
};
