#pragma once
#include "engine/physics/Body.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/animation/AnimationEventType.hpp"

struct DynamicUnit;

// A body part thrown backwards from a dying unit. It points in its direction of flight and stops on the ground. The rest of the
// unit slides backwards until its animation sends "stop". UnitPartSplitEffect throws the part. A template for both:
//     Split + UnitPartSplitEffect effectDuration=4
//       Part layer=7 + UnitPartDie + Body + CircleCollider radius=0.2 + SkeletonAnimation skeleton=Units/Demo2
struct COMPONENT_BASE(UnitPartDie, Component) {
    PART(SkeletonAnimation, skeletonUpper);
    PART(Body, myRigid);
    FIELD(std::string, die_upper, "die_upper");  // the part's animation
    FIELD(float, forcePower, 8);
    FIELD(float, angle, 1);  // angle of the throw, in radians above the horizontal

    void Init(DynamicUnit& unit);
    void Play();

    void OnUpdate(Hook) override;

private:
    void HandleOnCollisionEnter(Collider& other);
    void HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType);

    Ref<DynamicUnit> dynamicUnit;
    bool canUpdate = false;  // true while the part is flying
};
