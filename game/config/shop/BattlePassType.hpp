// The battle passes. Saves refer to them by number.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(BattlePassType, Account, Campaign1, Campaign2, Campaign3, Campaign4, Hero4 = 10, Quests)
