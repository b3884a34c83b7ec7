#pragma once
#include "game/combat/bullets/ArrowBullet.hpp"

// Reports the ground when it lands there, as nobody.
COMPONENT_BASE(HitGroundBullet, ArrowBullet) {
    FIELD(bool, isOnlyHitGround, true);  // units do not feel it

protected:
    int Scenery() const override { return LayerConstants::GroundMask; }
    void HitScenery() override;
    void HandleOnEnter(Collider & other) override;
};
