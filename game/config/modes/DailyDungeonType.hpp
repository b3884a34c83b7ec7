// The daily dungeons, named after their rewards.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DailyDungeonType, Gold, EnhancementStone, Equipment, ReforgingStone, ExpHero)
