#include "engine/skeleton/SkeletonAnimation.hpp"

// Stops the skeleton on its object while the camera does not see it.
struct COMPONENT(DisableOnInvisible, Component) {
    PART(SkeletonAnimation, skeleton);

    void OnLateUpdate(Hook) override { skeleton->SetEnabled(skeleton->IsInView()); }
};
