#pragma once
#include "game/combat/units/HitboxCollision.hpp"

// Collects the contacts of all hit boxes of a unit. When the template is read it builds them: every bone named "hitbox..." gets
// a follower below the unit's first child, shaped like the box in the slot of that name. The bones "rotate", "head",
// "target_fx..." and "Die_Position..." get plain followers.
struct COMPONENT_BASE(UnitCollision, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;  // also those of its own team
    Action<Collider&> OnTriggerObstacle;        // tagged "Obstacle"

    void Init();  // binds the hit boxes that are active now, by the unit at every spawn

    void OnSetReference(Hook) override;

private:
    void HandleOnTrigger(DynamicUnit& unit, Collider& collider) { OnTrigger(unit, collider); }
    void HandleOnTriggerObstacle(Collider& collider) { OnTriggerObstacle(collider); }
};
