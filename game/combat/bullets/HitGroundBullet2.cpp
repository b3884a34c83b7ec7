#include "game/combat/bullets/ArrowBullet.hpp"

// The ground stops it.
COMPONENT(HitGroundBullet2, ArrowBullet) {
    int Scenery() const override { return LayerConstants::GroundMask; }
};
