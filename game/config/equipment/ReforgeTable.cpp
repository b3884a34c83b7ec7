/*
 * Looks up the price of reforging by grade and then by number of locked sub-stats. Both levels are
 * created on demand, by loading and by lookups alike, so the order of the rows in the sheet does
 * not matter.
 */
#include "game/config/equipment/ReforgeTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"

SHEETS(ReforgeTable, ParseData, "Costs");

ReforgeItemLockData& ReforgeItemData::GetOrCreateItemLock(int substatLock) {
    return GetOrCreate(itemLockDatas, &ReforgeItemLockData::substatLock, substatLock);
}
ReforgeItemData& ReforgeTable::GetReforge(GradeType grade) { return GetOrCreate(reforges, &ReforgeItemData::gradeType, grade); }

void ReforgeItemData::ParseData(const CSVRow& row) {
    // Assigns the whole list instead of adding to it, so if a grade and lock count occur twice,
    // the later row replaces the earlier.
    GetOrCreateItemLock(ParseDataToInt(row, "sub_stat_lock")).baseItems = {
        std::make_shared<BaseItem>(ParseDataToInt(row, "reforging_stone"), ItemType::ReforgingStone),
        std::make_shared<BaseItem>(ParseDataToInt(row, "gold"), ItemType::Coin)};
}
void ReforgeTable::ParseData(const CSVRows& rows) {
    reforges.clear();
    for (const CSVRow& row : rows) GetReforge(::ParseData<GradeType>(row, "grade_type")).ParseData(row);
}

CONTENT_CHECK([] {
    // A missing row shows up as an empty cost, because GetItemSpent creates the entry that it does
    // not find. The check therefore leaves such empty entries in the table.
    for (GradeType grade : ValuesOf<GradeType>())
        for (int locks = 0; locks < 4 && grade != GradeType::None; locks++)  // up to three of the four sub-stats can be locked
            if (BaseData::Instance().ReforgeData().GetItemSpent(grade, locks).empty())
                Log::Error("Data/ReforgeData: {} is free with {} locks", NameOf(grade), locks);
});
