#pragma once
#include "game/core/CSVReader.hpp"
#include "game/items/BaseItem.hpp"

// More room for equipment.
class GearTable {
public:
    FIELD(std::shared_ptr<BaseItem>, itemSpentExtendSlot);  // the price of one step
    FIELD(int, numberSlotExtend);                           // places that a step adds
    FIELD(int, limitSlot);

    void ParsePitySystemData(const CSVRows& rows);  // one line
};
