/*
 * Reads the check-in calendar, one present for each row in the order of the sheet, and checks that
 * it fits the configured number of days.
 */
#include "game/config/liveops/CheckInTable.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(CheckInTable, ParseData, "Days");

void CheckInTable::ParseData(const CSVRows& rows) {
    // Reading again replaces the calendar instead of making it longer.
    days.clear();
    for (const CSVRow& row : rows) days.emplace_back(std::make_shared<BaseItem>())->ParseData(row);
}

CONTENT_CHECK([] {
    const BaseItems& days = BaseData::Instance().CheckInData().days;
    // A sheet with too many rows is reported as well as one with too few.
    if (int(days.size()) != ConfigConstants::Instance().LimitDayDailyLogin ||
        std::ranges::any_of(days, [](const auto& present) { return present->quantity < 1; }))
        Log::Error("Data/CheckInData: not every day of the calendar has a present");
});
