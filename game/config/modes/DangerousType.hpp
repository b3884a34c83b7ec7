// How dangerous an enemy is; survival scores kills by it.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DangerousType, None = -1, Low, Normal, High, VeryHigh)
