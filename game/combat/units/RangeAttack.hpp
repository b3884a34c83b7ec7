#pragma once
#include "engine/physics/Collider.hpp"

struct DynamicUnit;

// Reports units that enter the trigger collider on this object.
struct COMPONENT_BASE(RangeAttack, Component) {
    Action<DynamicUnit&, Collider&> OnTrigger;  // loses its listeners when the component is disabled

    PART(Collider, trigger);

    void OnCreate(Hook) override { trigger->OnTriggerEnter += {this, &RangeAttack::HandleOnTriggerEnter}; }
    void OnDisable(Hook) override { OnTrigger.Clear(); }

private:
    void HandleOnTriggerEnter(Collider& other);
};
