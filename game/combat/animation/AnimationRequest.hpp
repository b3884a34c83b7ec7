#pragma once
#include "engine/core/Action.hpp"
#include "game/combat/animation/AnimationType.hpp"

// An animation to play:
//     SetAnimation(AnimationType::attack);                 // once, then back to idle
//     SetAnimation({AnimationType::move, true});           // looping
//     SetAnimation({AnimationType::die, false, false});    // once, and keeps the last pose
struct AnimationRequest {
    AnimationRequest(AnimationType type, bool loop = false, bool canIdle = true, float speed = 1,
                     Action<AnimationType> onComplete = {})
        : type(type), loop(loop), canIdle(canIdle), speed(speed), onComplete(std::move(onComplete)) {}

    AnimationType type;
    bool loop, canIdle;
    float speed;
    // Called once, when an animation of this type next completes. If this one is interrupted, the callback waits for the next.
    Action<AnimationType> onComplete;
};
