#pragma once
#include "game/combat/bullets/HitVolume.hpp"

// A round hit volume with the radius bulletData.size.x.
struct COMPONENT_BASE(SphereBullet, HitVolume) {
    void OnSetReference(Hook) override;
    void OnSetData(Hook) override;
};
