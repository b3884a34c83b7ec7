// Difficulties of the daily dungeons.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DailyDungeonLevel, Easy, Normal, Hard, Nightmare, Hell)
