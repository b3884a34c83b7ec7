#pragma once
#include "game/combat/death/BaseDieAnimation.hpp"

// A weapon that flies out of a dying unit's hand and stops on the ground.
struct COMPONENT_BASE(DieWeapon, BaseDieAnimation) {
    // `direction` is an impulse, `rotation` an angular one: the radians per second that it gives to a mass of 1. onComplete
    // runs when the weapon touches the ground.
    void SetData(Vector2 direction, float rotation, Action<> onComplete = {});

protected:
    void OnContactEnter(Collider& other) override;

private:
    Action<> onComplete;
};
