// The numeric properties in AttackTable.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(PropertiesType, StatId, Value, EffectType, Duration, Chance)
