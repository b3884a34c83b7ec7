// What happens to an item that the player gives up: sold for gold, or smelted into materials.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(SellType, Sell, Smelt)
