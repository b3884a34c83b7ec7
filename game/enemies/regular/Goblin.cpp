/*
 * Plays one of two attack animations at random and drops the completion callback of every
 * animation request.
 */
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

struct COMPONENT(Goblin, BaseEnemy) {
    void SetAnimation(AnimationRequest request) override {
        if (request.type == attack) request.type = MathUtility::BoolValue() ? attack_1 : attack_2;
        request.onComplete = {};
        BaseEnemy::SetAnimation(std::move(request));
    }
};
