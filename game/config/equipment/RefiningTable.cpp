/*
 * Keeps the price of a refining step for each grade, unpacked from one wide row, and checks that
 * no part of a price is zero or less.
 */
#include "game/config/equipment/RefiningTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(RefiningTable, ParseData, "Costs");

// Gives nullptr for None, which is never stored. The pointer leads into refinings and does not
// outlast the next ParseData.
const RefiningItemData* RefiningTable::GetRefining(GradeType grade) const {
    for (const RefiningItemData& row : refinings)
        if (row.gradeType == grade) return &row;
    return nullptr;
}

void RefiningTable::ParseData(const CSVRows& rows) {
    refinings.clear();
    for (GradeType grade : ValuesOf<GradeType>()) {
        if (grade == GradeType::None) continue;
        // The reference points into the list, so nothing more may be added until this grade is
        // filled.
        RefiningItemData& data = refinings.emplace_back();
        data.gradeType = grade;
        // Each grade has two columns, its lower-case name followed by these endings. Dust is
        // stored before gold. An empty sheet makes rows.at(0) throw.
        for (auto [column, type] : {std::pair("_magic_dust", ItemType::MagicDust), std::pair("_gold", ItemType::Coin)})
            data.baseItems.push_back(std::make_shared<BaseItem>(ParseDataToInt(rows.at(0), LowerNameOf(grade) + column), type));
    }
}

CONTENT_CHECK([] {
    for (const RefiningItemData& grade : BaseData::Instance().RefiningData().refinings)
        for (const auto& cost : grade.baseItems)
            if (cost->quantity <= 0) Log::Error("Data/RefiningData: {} costs no {}", NameOf(grade.gradeType), NameOf(cost->type));
});
