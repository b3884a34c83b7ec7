// Arena ranks that set the difficulty of an opponent's AI.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ArenaServerRankType, Bronze, Silver, Gold, Platinum, Diamond, Master)
