#pragma once
#include "engine/core/Enum.hpp"

ENUM(SourceEffectType, None, BoostSkill, BurnZone)
