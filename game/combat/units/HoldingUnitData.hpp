#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

// How one unit holds another.
struct HoldingUnitData {
    Ref<SceneObject> transformHolding;  // where the held one hangs
    float timeAuto = 4;                 // seconds until it comes free by itself
    float holdingOffsetX = 0;
    bool isHoldingY = false;  // else it falls when it hangs higher
    bool isCheckObstacleAndGround = false;
    AnimationType animationType = AnimationType::knock_flying;
};
