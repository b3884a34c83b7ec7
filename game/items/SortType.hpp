// Orders in which the inventory can be sorted.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(SortType, RarityUp, RarityDown, EnhanceLeveUp, EnhanceLeveDown)
