#pragma once
#include "engine/core/Enum.hpp"

ENUM(ArenaServerRankType, Bronze, Silver, Gold, Platinum, Diamond, Master)
