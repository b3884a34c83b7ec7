/*
 * Derives a pool of IBullet from the IPoolObject template, adding nothing.
 */
#pragma once
#include "game/combat/IBullet.hpp"
#include "game/core/IPoolObject.hpp"

COMPONENT_BASE(BulletPool, IPoolObject<BulletPool, IBullet>) {};
