/*
 * Gives the generic pool a component type of its own for DynamicUnit, and adds nothing to it.
 */
#pragma once
#include "game/combat/DynamicUnit.hpp"
#include "game/core/IPoolObject.hpp"

COMPONENT_BASE(UnitPool, IPoolObject<UnitPool, DynamicUnit>) {};
