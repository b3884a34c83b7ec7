#pragma once
#include "engine/core/Enum.hpp"

// The groups of items that a UIInventory can show.
ENUM(InventoryType, None = -1, EnhanceStone, AllEquipment = 2, Accessories = 4, Costume, Runes, Comsumable,
     AllEquipmentIgnoreEquiped)
