// Creates units from their templates.
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/IPoolObject.hpp"

struct COMPONENT_BASE(UnitPool, IPoolObject<UnitPool, DynamicUnit>) {};
