#pragma once
#include "game/combat/animation/IAnimation.hpp"

struct PlayEffectByFrame;
struct SkeletonGhost;

// The animation layer of units: with each animation begin the effects and sounds that belong to its frames, and between its
// events "ghost_on" and "ghost_off" it leaves images behind.
COMPONENT_BASE(UnitAnimation, IAnimation) {
    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnInit(Hook) override;

protected:
    void HandleOnStart(const TrackEntry& entry) override;

private:
    void HandleOnAnimationEvent(AnimationEventType type, int);

    Ref<PlayEffectByFrame> playEffectByFrame;
    Ref<SkeletonGhost> skeletonGhost;
};
