/*
 * Adds effects, sounds, a braking effect and after-images to the base animation layer.
 * OnSetReference adds the components this needs, OnCreate looks them up, and OnInit subscribes to
 * the animation events. Every start then runs through HandleOnStart, which updates the base state
 * first and passes the entry to PlayEffectByFrame.
 */
#include "game/combat/animation/UnitAnimation.hpp"

#include <algorithm>

#include "engine/skeleton/SkeletonGhost.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitAnimation);

constexpr float runSpeed = 4;  // slower units stop without the braking effect

static bool Sends(const std::vector<SkeletonEventData>& events, AnimationEventType type) {
    return std::any_of(events.begin(), events.end(), [&](const auto& event) { return event.name == NameOf(type); });
}

void UnitAnimation::OnSetReference(Hook) {
    SceneObject& object = Object();
    object.GetOrAdd<PlayEffectByFrame>();
    auto* figure = object.GetInChildren<SkeletonAnimation>();
    if (!figure || !figure->skeleton) return;
    FrameTable::Of(*figure->skeleton);  // loads the table now, not during the first attack
    // A figure that already has after-images keeps its own component; otherwise one is added only
    // if the skeleton knows the event "ghost_on".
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
    // Read before the base call, which replaces the tag; afterwards nothing tells that the unit
    // was running.
    bool hasRun = IsTagRun();
    IAnimation::HandleOnStart(entry);
    if (playEffectByFrame) playEffectByFrame->StartAnimation(entry);
    // Has to follow StartAnimation, which destroys tracked effects and would take looping or timed
    // dust with it.
    if (hasRun && IsTag(AnimationTagType::idle)) ShowStop();
    // Ends the after-images here, because an interrupted animation never sends "ghost_off". An animation that sends this event
    // keeps them until then.
    if (skeletonGhost && !Sends(entry.animation->events, AnimationEventType::ghost_off)) skeletonGhost->isOn = false;
}

void UnitAnimation::ShowStop() {
    auto* unit = Get<DynamicUnit>();
    // A unit in the air or with a speed of 3.9 just stops; from 4 on it brakes visibly.
    if (!unit || !unit->isGrounded || unit->MoveSpeed() < runSpeed) return;
    if (auto* figure = Get<ChangeColorUnit>()) figure->ShowStop(unit->IsLeft() ? -1.f : 1.f);
    if (playEffectByFrame) playEffectByFrame->ShowStop();
}

void UnitAnimation::HandleOnAnimationEvent(AnimationEventType type, int) {
    if (!skeletonGhost) return;
    if (type == AnimationEventType::ghost_on) skeletonGhost->isOn = true;
    if (type == AnimationEventType::ghost_off) skeletonGhost->isOn = false;
}
