/*
 * An ArrowBullet whose Scenery mask covers both obstacles and ground.
 */
#include "game/combat/ArrowBullet.hpp"

COMPONENT(BlastBullet, ArrowBullet){int Scenery() const override{return LayerConstants::ObstacleMask | LayerConstants::GroundMask;
}
}
;
