#pragma once
#include "game/combat/bullets/IBullet.hpp"

// Stays for bulletData.timeTrigger and reports whom it touches; it can ride on its attacker.
COMPONENT_BASE(HitVolume, IBullet) {
    void OnInit(Hook) override;
    void OnLateUpdate(Hook) override;
};
