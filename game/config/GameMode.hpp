// The kinds of battles. Saves and analytics store the numbers.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GameMode, Campaign, Tower, DailyDungeon, Survival, TryHero, Arena, EquipmentTrial)
