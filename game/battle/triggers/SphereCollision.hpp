#pragma once
#include "engine/physics/CircleCollider.hpp"

// Reports the objects that enter and leave its round trigger.
struct COMPONENT_BASE(SphereCollision, Component) {
    PART(CircleCollider, sphere);
    Action<SceneObject&> OnEnter, OnExit;

    void SetRadius(float radius) { sphere->radius = radius; }

    void OnCreate(Hook) override;
};
