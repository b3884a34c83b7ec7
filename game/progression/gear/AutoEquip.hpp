// Puts the best free pieces on a hero.
#pragma once
#include "game/core/UnitType.hpp"
#include "game/items/AccessoryItem.hpp"

class AutoEquip {
public:
    // The piece that should replace what the hero wears in that slot; null when the slot should stay as it is.
    static std::shared_ptr<AccessoryItem> FindBetter(UnitType hero, EquipmentType slot);
    static bool Dress(UnitType hero);  // all seven slots; false when nothing changed
};
