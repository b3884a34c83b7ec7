/*
 * Plays animations by name on track 0 and keeps the type and tag of the one that runs.
 * SetAnimation and AddAnimation only make requests; type and tag change in HandleOnStart, when the
 * animator reports a start, and a completion runs the callback stored for its type. One-shot
 * requests that allow idle also start a routine that queues the follow-up through AddAnimation.
 * Init has to come first, because it prepares the animator and subscribes the handlers.
 */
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

bool IAnimation::ExistAnimation(AnimationType type) const { return GamePlayUtility::ExitAnimationType(*animator, type); }
float IAnimation::GetLength(AnimationType type) const { return GamePlayUtility::GetTimeAnimation(*animator, type); }

AnimationTagType IAnimation::GetAnimationTag(std::string_view name) {
    // Entries are tried in table order, so the earlier one wins when a name contains two tags.
    // Those with a negative value are passed over.
    for (const EnumTable::Entry& tag : TableOf(AnimationTagType()).entries)
        if (tag.value >= 0 && name.find(tag.name) != name.npos) return AnimationTagType(tag.value);
    return AnimationTagType::none;
}

// ---- playing

static bool GoesOn(AnimationType now, AnimationType next) {
    // Only moving and idling carry on; a repeated attack starts again from its beginning.
    return now == next && (GamePlayUtility::IsAnimationMove(next) || GamePlayUtility::IsAnimationIdle(next));
}

void IAnimation::SetAnimation(const AnimationRequest& request) {
    if (GoesOn(animationType, request.type)) return;
    TrackEntry entry = animator->SetAnimation(0, NameOf(request.type), request.loop);
    // Leaves before anything is changed, so the speed, callbacks and pending idle stay as they
    // were.
    if (!entry) return;
    // Follows the animator's call, so that the requested speed wins even if that call has already
    // run HandleOnStart and applied a queued one.
    SetAnimationSpeed(request.speed);
    queuedSpeeds.clear();
    AddCallBack(request.type, request.onComplete);
    StopIEIdle();
    // Three quarters of the length: an animation of 0.8 seconds queues its idle after 0.6.
    idleDelay = entry.Duration() * 0.75f;
    if (request.canIdle && !request.loop) idle = IEIdle(idleDelay);
}

void IAnimation::AddAnimation(const AnimationRequest& request, float delay) {
    if (GoesOn(animationType, request.type)) return;
    // There is nothing to queue behind, so the request plays at once and the delay is ignored.
    if (!animator->Current()) return SetAnimation(request);
    if (!animator->AddAnimation(0, NameOf(request.type), request.loop, delay)) return;
    // Setting the speed now would change the animation that still runs. HandleOnStart applies it
    // later; a speed of 1 stores nothing.
    if (request.speed != 1) queuedSpeeds[request.type] = request.speed;
    AddCallBack(request.type, request.onComplete);
    if (request.canIdle && !request.loop) idle = IEIdle(idleDelay);
}

void IAnimation::AddCallBack(AnimationType type, Action<AnimationType> callback) {
    // An empty callback does not remove the one already stored.
    if (callback) callbacks[type] = std::move(callback);
}

// Queues the idle animation before the current one ends, so that the two blend.
Routine IAnimation::IEIdle(float timeDelay) {
    co_await Seconds(timeDelay);
    // A unit without a falling animation, such as an enemy, returns to idle only when it is on the ground.
    bool canFall = ExistAnimation(AnimationType::jump_middle);
    co_await Until([&] { return canFall || dynamicUnit->isGrounded || dynamicUnit->isFlyable; });
    // Checked after both waits, because the unit may have died or become idle in the meantime.
    if (dynamicUnit->isDead || IsTag(AnimationTagType::idle)) co_return;
    bool isOnGround = dynamicUnit->isGrounded || dynamicUnit->isFlyable;
    AddAnimation({isOnGround ? AnimationType::idle : AnimationType::jump_middle, true});
}
void IAnimation::StopIEIdle() { idle.Stop(); }

void IAnimation::ClearTracks() {
    animator->ClearTracks();
    callbacks.clear();
    queuedSpeeds.clear();
    StopIEIdle();
    animationType = AnimationType::none;
    animationTag = AnimationTagType::none;
}

// ---- events of the skeleton

// An animation with an unknown name counts as the type "attack" with the tag "idle".
void IAnimation::HandleOnStart(const TrackEntry& entry) {
    std::optional<AnimationType> type = Parse<AnimationType>(entry.Name());
    animationType = type.value_or(AnimationType::attack);
    animationTag = type ? GetAnimationTag(entry.Name()) : AnimationTagType::idle;
    // Taking the entry out of the map makes a queued speed count for one start only.
    if (auto queued = queuedSpeeds.extract(animationType)) SetAnimationSpeed(queued.mapped());
    OnAnimationTypeChange(animationType);
}

void IAnimation::HandleOnEvent(const TrackEntry&, const SkeletonEventData& event) {
    std::optional<AnimationEventType> type = Parse<AnimationEventType>(event.name);
    if (!type) Log::Error("[Animation] Event not implement: {}", event.name);
    OnAnimationEvent(type.value_or(AnimationEventType::none), event.value);
}

void IAnimation::HandleOnComplete(const TrackEntry& entry) {
    if (callbacks.empty()) return;
    AnimationType type = Parse<AnimationType>(entry.Name()).value_or(AnimationType::attack);
    auto found = callbacks.find(type);
    if (found == callbacks.end()) return;
    Action<AnimationType> callback = found->second;  // copied, because the call may add or remove callbacks
    callback(type);
    RemoveCallBack(type);
}
