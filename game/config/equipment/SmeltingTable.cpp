/*
 * Converts a grade into the magic dust that smelting yields.
 */
#include "game/config/equipment/SmeltingTable.hpp"

#include "game/config/import/Sheets.hpp"

SHEETS(SmeltingTable, ParseData, "Rewards");

std::shared_ptr<BaseItem> SmeltingTable::GetSmeltReward(GradeType grade) const {
    // Builds a new item on each call, so changing it does not touch the table.
    return std::make_shared<BaseItem>(smeltings.at(size_t(grade)), ItemType::MagicDust);
}

void SmeltingTable::ParseData(const CSVRows& rows) {
    smeltings.clear();
    // The amounts are later indexed by grade, so they must follow the enum's order.
    for (GradeType grade : ValuesOf<GradeType>())
        if (grade != GradeType::None) smeltings.push_back(ParseDataToInt(rows.at(0), LowerNameOf(grade)));
}
