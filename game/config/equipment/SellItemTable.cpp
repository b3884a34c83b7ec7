/*
 * Loads the sale price of equipment for each grade, and checks both these prices and the rewards
 * for smelting.
 */
#include "game/config/equipment/SellItemTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(SellItemTable, ParseData, "Prices");

void SellItemTable::ParseData(const CSVRows& rows) {
    // A grade without a row keeps the price 0, which the content check reports. One above Ultimate
    // makes at() throw.
    prices.assign(size_t(GradeType::Ultimate) + 1, 0);
    for (auto row = rows.rbegin(); row != rows.rend(); ++row)  // backwards, so that the first row of a grade wins
        prices.at(size_t(::ParseData<GradeType>(*row, "rarity"))) = ParseDataToInt(*row, "quantity_gold");
}

CONTENT_CHECK([] {
    for (GradeType grade : ValuesOf<GradeType>())
        if (grade != GradeType::None &&
            (BaseData::Instance().SellItemData().GetQuantityGold(grade) <= 0 ||
             BaseData::Instance().SmeltingData().GetSmeltReward(grade)->quantity <= 0))
            Log::Error("Data/SellItemData: {} equipment sells or smelts for nothing", NameOf(grade));
});
