#pragma once
#include "game/combat/death/BaseDieAnimation.hpp"

// A weapon that flies out of a dying unit's hand and stops on the ground.
struct COMPONENT_BASE(DieWeapon, BaseDieAnimation) {
    // `direction` is the impulse of the throw. `rotation` is its angular impulse: a weapon of mass 1 spins at that many radians
    // per second. onComplete runs when the weapon touches the ground.
    void SetData(Vector2 direction, float rotation, Action<> onComplete = {});

protected:
    void OnContactEnter(Collider& other) override;

private:
    Action<> onComplete;
};
