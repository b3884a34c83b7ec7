/*
 * Hands each animation start on to PlayEffectByFrame. OnSetReference makes sure that the component
 * exists, OnCreate keeps a reference to it, and HandleOnStart forwards the entry once the base
 * class has handled it.
 */
#include "game/combat/UnitAnimation.hpp"

#include "game/combat/PlayEffectByFrame.hpp"

REGISTER(UnitAnimation);

void UnitAnimation::OnSetReference(Hook) { Object().GetOrAdd<PlayEffectByFrame>(); }
void UnitAnimation::OnCreate(Hook) { playEffectByFrame = Get<PlayEffectByFrame>(); }

void UnitAnimation::HandleOnStart(const TrackEntry& entry) {
    IAnimation::HandleOnStart(entry);
    if (playEffectByFrame) playEffectByFrame->StartAnimation(entry);
}
