#pragma once
#include "game/combat/IAnimation.hpp"

struct PlayEffectByFrame;
struct PlaySoundEffectByFrame;

// The animation layer of units: with each animation begin the effects and sounds that belong to its frames.
COMPONENT_BASE(UnitAnimation, IAnimation) {
    Ref<PlayEffectByFrame> playEffectByFrame;
    Ref<PlaySoundEffectByFrame> playSoundEffectByFrame;

    SceneObject* PlayFX(const std::string& type, const std::string& effectName) override;

    void OnCreate(Hook) override;  // finds both players, which may be missing
    void OnInit(Hook) override;    // heroes: the effects of the weapon that they wear

protected:
    void HandleOnStart(const TrackEntry& entry) override;
};
