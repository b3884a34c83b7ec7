#pragma once
#include "game/combat/effects/IEffect.hpp"
#include "game/core/IPoolObject.hpp"

COMPONENT_BASE(EffectPool, IPoolObject<EffectPool, IEffect>) {};
