#include "game/combat/bullets/ArrowBullet.hpp"

// A straight shot that ends at the ground.
struct COMPONENT(HitGroundBullet2, ArrowBullet) {
    int Scenery() const override { return LayerConstants::GroundMask; }
};
