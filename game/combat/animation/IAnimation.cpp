#include "game/combat/animation/IAnimation.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

void IAnimation::Init() { RunHook(Hook::Init); }

void IAnimation::OnInit(Hook) {
    dynamicUnit = Get<DynamicUnit>();
    animator->Initialize();
    animator->OnStart += {this, &IAnimation::HandleOnStart};
    animator->OnEvent += {this, &IAnimation::HandleOnEvent};
    animator->OnComplete += {this, &IAnimation::HandleOnComplete};
}

bool IAnimation::ExistAnimation(AnimationType type) const {
    return animator->Data() && animator->Data()->FindAnimation(NameOf(type));
}
float IAnimation::GetLength(AnimationType type) const {
    const Skeleton::Animation* animation = animator->Data() ? animator->Data()->FindAnimation(NameOf(type)) : nullptr;
    return animation ? animation->duration : 0;
}

AnimationTagType IAnimation::GetAnimationTag(std::string_view name) {
    for (const EnumTable::Entry& tag : TableOf(AnimationTagType()).entries)
        if (tag.value >= 0 && name.find(tag.name) != name.npos) return AnimationTagType(tag.value);
    return AnimationTagType::none;
}

// ---- playing

static bool GoesOn(AnimationType now, AnimationType next) {
    return now == next && (GamePlayUtility::IsAnimationMove(next) || GamePlayUtility::IsAnimationIdle(next));
}

void IAnimation::SetAnimation(const AnimationRequest& request) {
    if (GoesOn(animationType, request.type)) return;
    TrackEntry entry = animator->SetAnimation(0, NameOf(request.type), request.loop);
    if (!entry) return;
    SetAnimationSpeed(request.speed);
    onComplete = request.onComplete;
    StopIEIdle();
    if (request.canIdle && !request.loop) idle = IEIdle(entry.Duration() * 0.75f / std::max(request.speed, 0.01f));
}

void IAnimation::AddAnimation(const AnimationRequest& request, float delay) {
    if (GoesOn(animationType, request.type)) return;
    animator->AddAnimation(0, NameOf(request.type), request.loop, delay);
}

// Ahead of its end, so that one flows into the other.
Routine IAnimation::IEIdle(float timeDelay) {
    co_await Seconds(timeDelay);
    if (dynamicUnit->isDead || IsTag(AnimationTagType::idle)) co_return;
    bool isInAir = !dynamicUnit->isGrounded && !dynamicUnit->isFlyable;
    bool canHang = dynamicUnit->IsExistAnimation(AnimationType::jump_middle);
    AnimationType next = isInAir && canHang ? AnimationType::jump_middle : AnimationType::idle;
    animator->AddAnimation(0, NameOf(next), true);
}
void IAnimation::StopIEIdle() { idle.Stop(); }

void IAnimation::ClearTracks() {
    animator->ClearTracks();
    onComplete = {};
    StopIEIdle();
    animationType = AnimationType::none;
    animationTag = AnimationTagType::none;
}

// ---- what the figure tells

// A name that the game does not know counts as an attack that idles.
void IAnimation::HandleOnStart(const TrackEntry& entry) {
    std::optional<AnimationType> type = Parse<AnimationType>(entry.Name());
    animationType = type.value_or(AnimationType::attack);
    animationTag = type ? GetAnimationTag(entry.Name()) : AnimationTagType::idle;
    OnAnimationTypeChange(animationType);
}

void IAnimation::HandleOnEvent(const TrackEntry&, const SkeletonEventData& event) {
    std::optional<AnimationEventType> type = Parse<AnimationEventType>(event.name);
    if (!type) Log::Error("[Animation] Event not implement: {}", event.name);
    OnAnimationEvent(type.value_or(AnimationEventType::none), event.value);
}

void IAnimation::HandleOnComplete(const TrackEntry&) { std::exchange(onComplete, {})(animationType); }
