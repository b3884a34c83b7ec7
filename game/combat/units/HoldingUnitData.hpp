#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

// The parameters of a grab.
struct HoldingUnitData {
    Ref<SceneObject> transformHolding;  // the object that the held unit follows
    float timeAuto = 4;                 // seconds until the automatic release
    float holdingOffsetX = 0;
    bool isHoldingY = false;  // sets the held unit to the holder's height; false: a unit above the holder falls to it
    bool isCheckObstacleAndGround = false;
    AnimationType animationType = AnimationType::knock_flying;
};
