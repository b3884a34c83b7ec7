#pragma once
#include "game/combat/bullets/IBullet.hpp"

// A hit volume that reports no units until it is armed. Its radius is set in the template.
struct COMPONENT_BASE(TrapBullet, IBullet) {
    void SetTrapTime(float delayActiveTime, float duration);  // seconds until the trap is armed, and until it ends

    void OnEnable(Hook) override { SetArmed(false); }

private:
    void SetArmed(bool isArmed);
    void ActiveTrap() { SetArmed(true); }
};
