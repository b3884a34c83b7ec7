#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationEventType.hpp"

struct DynamicUnit;

// Turns a unit round with its animation "turn". The unit is mirrored at the event "flip".
struct COMPONENT_BASE(TurnUnit, Component) {
    virtual void Init() final { RunHook(Hook::Init); }  // called by the unit's Init
    // Turns the unit towards its target. During a skill, or without a "turn" animation, it flips at once, but only if
    // canFlipIsSkilling is set.
    void DoTurn(bool canFlipIsSkilling);

    void OnInit(Hook) override;

private:
    void HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType);
    void HandleOnAnimationTypeChange();
    void EndTurn();

    Ref<DynamicUnit> unit;
    bool isTurning = false;  // true until the turn animation sends "flip"
    Routine endTurn;
};
