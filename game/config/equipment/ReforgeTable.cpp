#include "game/config/equipment/ReforgeTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

REGISTER_TABLE(ReforgeTable);
SHEETS(ReforgeTable, ParseData, "Costs");

const BaseItems& ReforgeTable::GetItemSpent(GradeType grade, int substatLock) const {
    for (const ReforgeItemData& row : reforges)
        if (row.gradeType == grade && row.substatLock == substatLock) return row.baseItems;
    static const BaseItems nothing;
    return nothing;
}

void ReforgeTable::ParseData(const CSVRows& rows) {
    reforges.clear();
    for (const CSVRow& row : rows) {
        ReforgeItemData data{::ParseData<GradeType>(row, "grade_type"), ParseDataToInt(row, "sub_stat_lock")};
        data.baseItems = {std::make_shared<BaseItem>(ParseDataToInt(row, "reforging_stone"), ItemType::ReforgingStone),
                          std::make_shared<BaseItem>(ParseDataToInt(row, "gold"), ItemType::Coin)};
        std::erase_if(reforges, [&](const ReforgeItemData& earlier) {
            return earlier.gradeType == data.gradeType && earlier.substatLock == data.substatLock;
        });
        reforges.push_back(std::move(data));
    }
}

CONTENT_CHECK([] {
    for (GradeType grade : ValuesOf<GradeType>())
        for (int locks = 0; locks < 4 && grade != GradeType::None; locks++)  // of four attributes
            if (BaseData::Instance().ReforgeData().GetItemSpent(grade, locks).empty())
                Log::Error("Data/ReforgeData: {} is free with {} locks", NameOf(grade), locks);
});
