#include "game/combat/bullets/ArrowBullet.hpp"

// A straight shot that ends at walls and ground.
struct COMPONENT(BlastBullet, ArrowBullet) {
    int Scenery() const override { return LayerConstants::ObstacleMask | LayerConstants::GroundMask; }
};
