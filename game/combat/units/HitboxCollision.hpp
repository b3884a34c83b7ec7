#pragma once
#include "engine/physics/Collider.hpp"

struct DynamicUnit;

// Sits on the object that follows a bone "hitbox...", and reports the units it touches while the animation shows the hit box.
struct COMPONENT_BASE(HitboxCollision, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;
    Action<Collider&> OnTriggerObstacle;

    PART(Collider, boundingBox);

    void OnCreate(Hook) override;
    void OnDisable(Hook) override { OnTrigger.Clear(); }

private:
    void HandleOnTriggerEnter(Collider& other);
};
