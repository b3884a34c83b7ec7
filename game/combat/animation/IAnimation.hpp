// The layer between a unit and its skeleton: plays animations by type, returns to idle after one-shot animations, and reports
// starts and events. A skeleton needs "idle"; every other AnimationType is optional.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/animation/AnimationEventType.hpp"
#include "game/combat/animation/AnimationRequest.hpp"
#include "game/combat/animation/AnimationTagType.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(IAnimation, Component) {
    Action<AnimationEventType, int> OnAnimationEvent;  // arguments: the event and its integer, such as "hitbox" and 1
    Action<AnimationType> OnAnimationTypeChange;

    // The current animation. Its tag is the first AnimationTagType whose name occurs in the animation's name.
    AnimationType animationType = AnimationType::none;
    AnimationTagType animationTag = AnimationTagType::none;
    bool IsTag(AnimationTagType tag) const { return animationTag == tag; }
    bool IsTagRun() const { return IsTag(AnimationTagType::move) || IsTag(AnimationTagType::walk); }

    virtual void Init() final;                                   // called by the unit's Init; subclasses write OnInit
    virtual void SetAnimation(const AnimationRequest& request);  // does nothing if the same walk or idle is already playing
    // Queues behind the current animation. The return to idle also uses this function.
    virtual void AddAnimation(const AnimationRequest& request, float delay = 0);
    // Called once, when an animation of that type next completes. A new callback replaces the type's previous one.
    void AddCallBack(AnimationType type, Action<AnimationType> callback);
    void RemoveCallBack(AnimationType type) { callbacks.erase(type); }
    void StopIEIdle();   // cancels the pending return to idle
    void ClearTracks();  // also drops all completion callbacks

    // Creates an effect at the origin; the caller places it. Null if there is no such effect.
    virtual SceneObject* PlayFX(const std::string& /*type*/, const std::string& /*effectName*/) { return nullptr; }

    bool ExistAnimation(AnimationType type) const;
    float GetLength(AnimationType type) const;  // length in seconds; 0 when the skeleton lacks the animation

    float AnimationSpeed() const { return animator->timeScale; }
    void SetAnimationSpeed(float speed) { animator->timeScale = speed; }  // until the next SetAnimation
    void SetSpeed(float speed) { animator->speed = speed; }               // permanent; a factor on top of SetAnimationSpeed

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
    std::map<AnimationType, Action<AnimationType>> callbacks;  // callbacks that wait until an animation of their type completes
    std::map<AnimationType, float> queuedSpeeds;               // speeds of queued animations, applied when they start
    float idleDelay = 0;                                       // seconds until the idle animation is queued
    Routine idle;
};
