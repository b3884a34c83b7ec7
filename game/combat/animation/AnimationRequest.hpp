#pragma once
#include "engine/core/Action.hpp"
#include "game/combat/animation/AnimationType.hpp"

// What to play: SetAnimation(AnimationType::attack) plays it once and then idles, SetAnimation({AnimationType::move, true})
// again and again, SetAnimation({AnimationType::die, false, false}) once and holds the last pose.
struct AnimationRequest {
    AnimationRequest(AnimationType type, bool loop = false, bool canIdle = true, float speed = 1,
                     Action<AnimationType> onComplete = {})
        : type(type), loop(loop), canIdle(canIdle), speed(speed), onComplete(std::move(onComplete)) {}

    AnimationType type;
    bool loop, canIdle;
    float speed;
    Action<AnimationType> onComplete;  // when it has been played to its end once; lost when another one cuts it short
};
