#pragma once
#include "game/combat/units/IUnitAI.hpp"
#include "game/enemies/base/Entrance.hpp"

// The enemy leaps in, up and to the left, with its running animation. It can be hit from the start.
struct COMPONENT_BASE(LeapEntrance, Entrance) {
    void OnEnable(Hook) override {
        constexpr Vector2 leap{-8.4f, 7.2f};  // set as a velocity: with an impulse, heavy enemies would not take off
        constexpr double leapTime = 0.4;
        enemy->SetCanTakeDamage(true);
        enemy->isGrounded = true;  // otherwise the first ground test would mistake the take-off for the landing
        enemy->SetVelocity(leap);
        enemy->OnLandChange += {*enemy, Land()};
        if (enemy->unitAI) enemy->unitAI->timeStart = Clock::now + leapTime;
        Delay(leapTime, {*enemy, &DynamicUnit::DoIdle, false});  // otherwise the enemy would go on running on the spot
    }

private:
    // Stops the enemy when it lands. The callback belongs to the enemy, since this component may no longer exist then: the
    // entrance ends with the next animation, which may begin in the air.
    struct Land {
        void operator()(BaseEnemy& enemy, DynamicUnit&, bool isGrounded) const {
            if (!isGrounded) return;
            enemy.SetVelocity({0, enemy.GetVelocity().y});
            enemy.OnLandChange -= {enemy, Land()};
        }
    };
    bool IsOver() const override { return Entrance::IsOver() && !enemy->IsAnimationMove(); }
};
