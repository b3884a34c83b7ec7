#pragma once
#include "game/combat/bullets/ArrowBullet.hpp"

// A bullet that ends at the ground, and then calls onEnter with null in place of a unit.
struct COMPONENT_BASE(HitGroundBullet, ArrowBullet) {
    FIELD(bool, isOnlyHitGround, true);  // whether the bullet passes through units

protected:
    int Scenery() const override { return LayerConstants::GroundMask; }
    void HitScenery() override;
    void HandleOnEnter(Collider& other) override;
};
