/*
 * Registers the pools of units, effects and bullets together in one place.
 */
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/UnitPool.hpp"

REGISTER(UnitPool);
REGISTER(EffectPool);
REGISTER(BulletPool);
