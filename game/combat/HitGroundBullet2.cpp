#include "game/combat/ArrowBullet.hpp"

COMPONENT(HitGroundBullet2, ArrowBullet){int Scenery() const override{return LayerConstants::GroundMask;
}
}
;
