#pragma once
#include "game/combat/bullets/IBullet.hpp"

// Stays in place for bulletData.timeTrigger and reports the units that touch it.
struct COMPONENT_BASE(HitVolume, IBullet) {
    void OnInit(Hook) override;
};
