#pragma once
#include "game/combat/bullets/IBullet.hpp"

// A hit volume that reports no units until it is armed. Its template has the radius.
struct COMPONENT_BASE(TrapBullet, IBullet) {
    void SetTrapTime(float delayActiveTime, float duration);  // both times start at the call

    void OnEnable(Hook) override { SetArmed(false); }

private:
    void SetArmed(bool isArmed);
    void ActiveTrap() { SetArmed(true); }
};
