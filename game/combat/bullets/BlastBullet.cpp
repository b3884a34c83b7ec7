#include "game/combat/bullets/ArrowBullet.hpp"

// Walls and ground stop it.
COMPONENT(BlastBullet, ArrowBullet) {
    int Scenery() const override { return LayerConstants::ObstacleMask | LayerConstants::GroundMask; }
};
