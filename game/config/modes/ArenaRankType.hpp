// The ranks of the arena, from the highest.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ArenaRankType, Champion, Grand_Master, Master, Diamond_I, Diamond_II, Diamond_III, Platinum_I, Platinum_II, Platinum_III,
     Gold_I, Gold_II, Gold_III, Silver_I, Silver_II, Silver_III, Bronze_I, Bronze_II, Bronze_III)
