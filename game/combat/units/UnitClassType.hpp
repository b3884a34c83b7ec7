// Ranks of enemies.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(UnitClassType, Normal, MiniBoss, Boss)
