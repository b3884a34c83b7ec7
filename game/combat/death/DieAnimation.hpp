#pragma once
#include "engine/core/SceneObject.hpp"

struct DynamicUnit;
struct SkeletonAnimation;

// The upper half of an enemy that was cut in two: it is thrown up, lands, and dissolves after a while.
struct COMPONENT_BASE(DieAnimation, Component) {
    // onLane: called whenever the thrown half touches something, except right after the throw.
    static DieAnimation& Throw(const DynamicUnit& unit, bool isMoveLeft, float timeWaitToDisable, Action<> onLane = {});

    void OnCreate(Hook) override;

private:
    void HandleOnCollisionEnter();
    void PlayUnitDisable();

    Ref<SkeletonAnimation> skeleton;
    Action<> onLane;
    double timeCanLand = 0;
};
