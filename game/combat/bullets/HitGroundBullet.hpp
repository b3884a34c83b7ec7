#pragma once
#include "game/combat/bullets/ArrowBullet.hpp"

// Reports its landing on the ground: onEnter with a null unit.
struct COMPONENT_BASE(HitGroundBullet, ArrowBullet) {
    FIELD(bool, isOnlyHitGround, true);  // it passes through units

protected:
    int Scenery() const override { return LayerConstants::GroundMask; }
    void HitScenery() override;
    void HandleOnEnter(Collider& other) override;
};
