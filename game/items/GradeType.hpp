// Rarity of items, from the most common to the rarest.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GradeType, None = -1, Common, Rare, Epic, Unique, Legendary, Ultimate)
