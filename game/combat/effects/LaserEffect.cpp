/*
 * Stretches the beam to a size in metres and puts the tip at its right end.
 */
#include "game/combat/effects/LaserEffect.hpp"

REGISTER(LaserEffect);

void LaserEffect::SetSize(Vector2 size) {
    if (beam) beam->SetLocalScale({size.x / beamSize.x, size.y / beamSize.y});
    if (tip) tip->SetLocalPosition({size.x, 0});
}
