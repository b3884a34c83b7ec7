#pragma once
#include "engine/core/Type.hpp"
#include "game/config/units/EffectType.hpp"

struct EffectDataConfig {  // settings of a status effect; no table contains them
    FIELD(EffectType, effectType);
    FIELD(float, chance, 1);
    FIELD(float, duration, 1);
    FIELD(int, stack, 1);
};
