#pragma once
#include "engine/physics/BoxCollider.hpp"

struct DynamicUnit;

// Reports the units that enter and leave its box trigger.
struct COMPONENT_BASE(BoxCollision, Component) {
    PART(BoxCollider, box);
    Action<DynamicUnit&> OnEnter, OnExit;

    void SetLayer(int layer) { Object().layer = layer; }

    void OnCreate(Hook) override;
};
