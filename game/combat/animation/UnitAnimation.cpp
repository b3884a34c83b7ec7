#include "game/combat/animation/UnitAnimation.hpp"

#include <algorithm>

#include "engine/skeleton/SkeletonGhost.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"

REGISTER(UnitAnimation);

static bool Sends(const std::vector<SkeletonEventData>& events, AnimationEventType type) {
    return std::any_of(events.begin(), events.end(), [&](const auto& event) { return event.name == NameOf(type); });
}

void UnitAnimation::OnSetReference(Hook) {
    SceneObject& object = Object();
    object.GetOrAdd<PlayEffectByFrame>();
    auto* figure = object.GetInChildren<SkeletonAnimation>();
    if (!figure || !figure->skeleton) return;
    FrameTable::Of(*figure->skeleton);  // loads it now, not during the first attack
    if (object.GetInChildren<SkeletonGhost>()) return;
    const auto& events = figure->skeleton->events;
    if (std::find(events.begin(), events.end(), NameOf(AnimationEventType::ghost_on)) != events.end())
        figure->Object().Add<SkeletonGhost>();
}

void UnitAnimation::OnCreate(Hook) {
    playEffectByFrame = Get<PlayEffectByFrame>();
    skeletonGhost = Object().GetInChildren<SkeletonGhost>();
}
void UnitAnimation::OnInit(Hook) { OnAnimationEvent += {this, &UnitAnimation::HandleOnAnimationEvent}; }

SceneObject* UnitAnimation::PlayFX(const std::string& type, const std::string& effectName) {
    return playEffectByFrame ? playEffectByFrame->PlayFX(type, effectName) : nullptr;
}

void UnitAnimation::HandleOnStart(const TrackEntry& entry) {
    IAnimation::HandleOnStart(entry);
    if (playEffectByFrame) playEffectByFrame->StartAnimation(entry);
    // An interrupted animation never sends "ghost_off", so do it here. An attack during a dash sends the event itself and keeps
    // the after-images.
    if (skeletonGhost && !Sends(entry.animation->events, AnimationEventType::ghost_off)) skeletonGhost->isOn = false;
}

void UnitAnimation::HandleOnAnimationEvent(AnimationEventType type, int) {
    if (!skeletonGhost) return;
    if (type == AnimationEventType::ghost_on) skeletonGhost->isOn = true;
    if (type == AnimationEventType::ghost_off) skeletonGhost->isOn = false;
}
