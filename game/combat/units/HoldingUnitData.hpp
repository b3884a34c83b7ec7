#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

// The parameters of a grab.
struct HoldingUnitData {
    Ref<SceneObject> transformHolding;      // the object that the held unit follows
    float timeAuto = 4;                     // seconds until the automatic release
    float holdingOffsetX = 0;               // horizontal distance from transformHolding; positive to the right
    bool isHoldingY = false;                // keeps the unit at transformHolding's height; false: lets a unit above it fall
    bool isCheckObstacleAndGround = false;  // does not pull the held unit sideways into walls or ground
    AnimationType animationType = AnimationType::knock_flying;  // pose of the held unit
};
