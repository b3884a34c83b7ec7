#pragma once
#include "game/combat/IAnimation.hpp"

struct PlayEffectByFrame;

// The animation layer of units: with each animation begin the effects and sounds that belong to its frames.
COMPONENT_BASE(UnitAnimation, IAnimation) {
    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;

protected:
    void HandleOnStart(const TrackEntry& entry) override;

private:
    Ref<PlayEffectByFrame> playEffectByFrame;
};
