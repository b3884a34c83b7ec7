// Creates bullets from their templates.
#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/core/IPoolObject.hpp"

struct COMPONENT_BASE(BulletPool, IPoolObject<BulletPool, IBullet>) {};
