#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

// The parameters of a grab.
struct HoldingUnitData {
    Ref<SceneObject> transformHolding;  // the object that the held unit follows
    float timeAuto = 4;                 // seconds until the automatic release
    float holdingOffsetX = 0;
    bool isHoldingY = false;  // keeps the held unit's height; otherwise it falls to that of the holder
    bool isCheckObstacleAndGround = false;
    AnimationType animationType = AnimationType::knock_flying;
};
