#include "game/combat/bullets/ArrowBullet.hpp"

// A bullet that flies straight and ends at walls and ground.
struct COMPONENT(BlastBullet, ArrowBullet) {
    int Scenery() const override { return LayerConstants::SceneryMask; }
};
