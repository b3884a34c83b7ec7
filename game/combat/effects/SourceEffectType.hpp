// What has started an effect, if other code needs to know it.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(SourceEffectType, None, BoostSkill, BurnZone)
