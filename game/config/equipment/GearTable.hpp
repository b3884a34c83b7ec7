#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// The price of more inventory slots for equipment.
class GearTable {
public:
    FIELD(std::shared_ptr<BaseItem>, itemSpentExtendSlot);
    FIELD(int, numberSlotExtend);  // slots added by one extension
    FIELD(int, limitSlot);

    void ParsePitySystemData(const CSVRows& rows);  // reads a sheet with a single row
};
