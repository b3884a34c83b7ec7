#pragma once
#include "game/combat/animation/IAnimation.hpp"

struct PlayEffectByFrame;
struct SkeletonGhost;

// The animation layer of units: starts the frame effects and sounds of each animation, and shows after-images between the
// events "ghost_on" and "ghost_off".
struct COMPONENT_BASE(UnitAnimation, IAnimation) {
    SceneObject* PlayFX(const std::string& type, const std::string& effectName) override;

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnInit(Hook) override;

protected:
    void HandleOnStart(const TrackEntry& entry) override;

private:
    void ShowStop();
    void HandleOnAnimationEvent(AnimationEventType type, int);

    Ref<PlayEffectByFrame> playEffectByFrame;
    Ref<SkeletonGhost> skeletonGhost;
};
