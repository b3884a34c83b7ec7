#include "game/combat/bullets/ArrowBullet.hpp"

// A bullet that flies straight and ends at the ground.
struct COMPONENT(HitGroundBullet2, ArrowBullet) {
    int Scenery() const override { return LayerConstants::GroundMask; }
};
