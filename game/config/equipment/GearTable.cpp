/*
 * Reads what it costs to extend the equipment inventory, by how many slots and up to which limit,
 * and checks that these values make sense.
 */
#include "game/config/equipment/GearTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/RewardsTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(GearTable, ParsePitySystemData, "Slots");

void GearTable::ParsePitySystemData(const CSVRows& rows) {
    // Each row overwrites the one before, so the last would win; a sheet without rows leaves the
    // fields as they were.
    for (const CSVRow& row : rows) {
        itemSpentExtendSlot = BaseData::Instance().RewardsData().GetItem(ParseDataToInt(row, "item_spent_id"));
        numberSlotExtend = ParseDataToInt(row, "number_slot_extend");
        limitSlot = ParseDataToInt(row, "limit_slot");
    }
}

CONTENT_CHECK([] {
    const GearTable& table = BaseData::Instance().GearData();
    // The null test has to come first, as the item's quantity is read right after it. The limit
    // may equal the starting number of slots but not lie below it.
    if (!table.itemSpentExtendSlot || table.itemSpentExtendSlot->quantity <= 0 || table.numberSlotExtend <= 0 ||
        table.limitSlot < ConfigConstants::Instance().StartNumberSlotItemGear)
        Log::Error("Data/GearData: more room has no price, no size or no end");
});
