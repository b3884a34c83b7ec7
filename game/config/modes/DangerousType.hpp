// How dangerous an enemy is. The score of a kill in survival depends on it.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DangerousType, None = -1, Low, Normal, High, VeryHigh)
