#include "game/combat/BulletPool.hpp"
#include "game/combat/EffectPool.hpp"
#include "game/combat/UnitPool.hpp"

REGISTER(UnitPool);
REGISTER(EffectPool);
REGISTER(BulletPool);
