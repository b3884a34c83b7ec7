#include "game/combat/ArrowBullet.hpp"

// The ground stops it.
COMPONENT(HitGroundBullet2, ArrowBullet) {
    int Scenery() const override { return LayerConstants::GroundMask; }
};
