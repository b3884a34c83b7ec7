#pragma once
#include "engine/core/Enum.hpp"

ENUM(GameMode, Campaign, Tower, DailyDungeon, Survival, TryHero, Arena, EquipmentTrial)
