#include "engine/skeleton/SkeletonAnimation.hpp"

// Pauses the skeleton on its object while it is outside the camera's view.
struct COMPONENT(DisableOnInvisible, Component) {
    PART(SkeletonAnimation, skeleton);

    void OnLateUpdate(Hook) override { skeleton->SetEnabled(skeleton->IsInView()); }
};
