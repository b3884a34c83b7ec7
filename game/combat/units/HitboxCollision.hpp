#pragma once
#include "engine/physics/Collider.hpp"

struct DynamicUnit;

// On the follower of each bone "hitbox...": tells whom it touches while its animation shows the box.
struct COMPONENT_BASE(HitboxCollision, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;
    Action<Collider&> OnTriggerObstacle;

    PART(Collider, boundingBox);

    void OnCreate(Hook) override;
    void OnDisable(Hook) override { OnTrigger.Clear(); }

private:
    void HandleOnTriggerEnter(Collider& other);
};
