/*
 * Holds the odds and gold cost of adding a star, one row for each pair of target and material
 * stars. ParseDataPromote refills the list from the sheet, GetPromote searches it, and the content
 * check looks for gaps in it.
 */
#include "game/config/equipment/BlacksmithTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"

SHEETS(BlacksmithTable, ParseDataPromote, "Promote");

// The first matching row wins, and a pair without a row gives nullptr. The pointer leads into
// promotes, so it must not be kept across a ParseDataPromote.
const PromoteSuccessRateData* BlacksmithTable::GetPromote(int starTarget, int starMaterial) const {
    for (const PromoteSuccessRateData& row : promotes)
        if (row.StarTarget == starTarget && row.StarMaterial == starMaterial) return &row;
    return nullptr;
}

void BlacksmithTable::ParseDataPromote(const CSVRows& rows) {
    promotes.clear();
    for (const CSVRow& row : rows)
        promotes.push_back({ParseDataToInt(row, "star_target"), ParseDataToInt(row, "star_material"),
                            ParseDataToFloat(row, "success_percent"), ParseDataToFloat(row, "success_percent_increase"),
                            ParseDataToInt(row, "gold")});
}

CONTENT_CHECK([] {
    for (int target = 0; target < ConfigConstants::Instance().LimitPromote; target++)
        for (int material = 0; material <= target; material++) {
            const PromoteSuccessRateData* row = BaseData::Instance().BlacksmithData().GetPromote(target, material);
            // A chance of 0 passes if failures raise it: 0 + 5 is accepted, 0 + 0 could never
            // succeed.
            if (!row || row->SuccessPercent + row->SuccessPercentIncrease <= 0)
                Log::Error("Data/BlacksmithData: {} stars never gain one from {}", target, material);
        }
});
