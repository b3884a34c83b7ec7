#pragma once
#include "game/combat/bullets/IBullet.hpp"

// A bullet that does not fly: it stays in place for bulletData.timeTrigger seconds, and reports the units that touch it.
struct COMPONENT_BASE(HitVolume, IBullet) {
    void OnInit(Hook) override;
};
