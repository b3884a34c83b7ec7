// Sources of an effect that some code has to recognise.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(SourceEffectType, None, BoostSkill, BurnZone)
