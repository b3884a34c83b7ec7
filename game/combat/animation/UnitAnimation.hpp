#pragma once
#include "game/combat/animation/IAnimation.hpp"

struct PlayEffectByFrame;
struct SkeletonGhost;

// Plays the animations of a unit, with their effects and sounds. Shows after-images between the events "ghost_on" and
// "ghost_off".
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
