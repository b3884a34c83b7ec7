#pragma once
#include "game/enemies/base/BoltEnemy.hpp"

// Base class of casters whose magic bolts may set the victim on fire.
struct COMPONENT_BASE(FireCaster, BoltEnemy) {
    FIELD(float, rateBurn, 30);         // chance of the burn in percent
    FIELD(Ref<const IEffect>, burnFx);  // empty: the default burn effect

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;

protected:
    void OnBoltHit(DynamicUnit& victim) override;
};
