#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationEventType.hpp"

struct DynamicUnit;

// For enemies that turn around with an animation, which flips them with its event "flip".
COMPONENT_BASE(TurnUnit, Component) {
    virtual void Init() final { RunHook(Hook::Init); }  // by the unit, whenever it begins a life
    // Towards its target. While it casts, and without such an animation, it only turns at once, if it may.
    void DoTurn(bool canFlipIsSkilling);

    void OnInit(Hook) override;

private:
    void HandleOnTriggerAnimation(DynamicUnit & unit, AnimationEventType eventType);
    void EndTurn();
    Ref<DynamicUnit> unit;
};
