// The slots in which a hero wears equipment.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EquipmentType, None = -1, Weapon, Helm, Armor, Boots, Amulet, Rings, Capes)
