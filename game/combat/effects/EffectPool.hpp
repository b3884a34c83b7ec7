// Creates effects from their templates.
#pragma once
#include "game/combat/effects/IEffect.hpp"
#include "game/core/IPoolObject.hpp"

struct COMPONENT_BASE(EffectPool, IPoolObject<EffectPool, IEffect>) {};
