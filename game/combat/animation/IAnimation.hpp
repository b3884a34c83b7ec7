// Between a unit and its figure: plays animations by type, returns to idle after those that end, and tells the unit about
// starts and events. A skeleton has as many of the animations of AnimationType as it likes, "idle" always.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/animation/AnimationEventType.hpp"
#include "game/combat/animation/AnimationRequest.hpp"
#include "game/combat/animation/AnimationTagType.hpp"

struct DynamicUnit;

COMPONENT_BASE(IAnimation, Component) {
    Action<AnimationEventType, int> OnAnimationEvent;  // with its number: "hitbox" 1
    Action<AnimationType> OnAnimationTypeChange;

    // What plays now. The tag is the first of AnimationTagType whose name occurs in the animation's.
    AnimationType animationType = AnimationType::none;
    AnimationTagType animationTag = AnimationTagType::none;
    bool IsTag(AnimationTagType tag) const { return animationTag == tag; }
    bool IsTagRun() const { return IsTag(AnimationTagType::move) || IsTag(AnimationTagType::walk); }

    virtual void Init() final;  // by the unit, whenever that begins a life, and with a new skin; subclasses write OnInit
    virtual void SetAnimation(const AnimationRequest& request);                   // a walk or idle that plays already goes on
    virtual void AddAnimation(const AnimationRequest& request, float delay = 0);  // behind the one that plays
    void StopIEIdle();                                                            // does not return to idle by itself this time
    void ClearTracks();                                                           // and forgets who waits for its end

    bool ExistAnimation(AnimationType type) const;
    float GetLength(AnimationType type) const;  // seconds; 0 when the skeleton has none
    float CurrentLength() const { return GetLength(animationType); }

    float AnimationSpeed() const { return animator->timeScale; }
    void SetAnimationSpeed(float speed) { animator->timeScale = speed; }  // of what plays now
    void SetSpeed(float speed) { animator->speed = speed; }               // of all it plays; both multiply

    void SetSkin(const std::string& skinName) { animator->SetSkins({skinName}); }
    void SetSkin(const std::string& costume, const std::string& weapon) { animator->SetSkins({weapon, costume}); }
    void SetToSetupPose() { animator->SetToSetupPose(); }

    PART(SkeletonAnimation, animator);

    static AnimationTagType GetAnimationTag(std::string_view name);

    void OnInit(Hook) override;

protected:
    virtual void HandleOnStart(const TrackEntry& entry);

private:
    void HandleOnEvent(const TrackEntry& entry, const SkeletonEventData& event);
    void HandleOnComplete(const TrackEntry& entry);
    Routine IEIdle(float timeDelay);

    Ref<DynamicUnit> dynamicUnit;
    Action<AnimationType> onComplete;  // of what plays now
    Routine idle;
};
