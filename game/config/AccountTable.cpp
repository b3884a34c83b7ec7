/*
 * Fills the account levels from the rows of a sheet and looks them up by level number; the current
 * level comes from the player's save. Lookups search by number, but IsMaxLevel relies on levels
 * that count up from 0 without gaps, which the content check at the end verifies.
 */
#include "game/config/AccountTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"

SHEETS(AccountTable, ParseStaminaData, "Levels");

// The pointer leads into the vector, so it is valid only until a level is added.
static AccountLevelData* Find(std::vector<AccountLevelData>& levels, int level) {
    for (AccountLevelData& row : levels)
        if (row.level == level) return &row;
    return nullptr;
}

const AccountLevelData* AccountTable::GetLevel(int level) {
    const AccountLevelData* row = Find(levels, level);
    if (!row) Log::Error("[AccountData] AccountLevelData() not found level: {}", level);
    return row;
}

AccountLevelData& AccountTable::GetOrCreaseLevel(int level) {
    if (AccountLevelData* row = Find(levels, level)) return *row;
    levels.push_back({level});
    return levels.back();
}

// A row for a level that already exists overwrites its values instead of adding a second entry.
void AccountTable::ParseStaminaData(const CSVRows& rows) {
    for (const CSVRow& row : rows) {
        AccountLevelData& level = GetOrCreaseLevel(ParseDataToInt(row, "level"));
        level.maximumStamina = ParseDataToInt(row, "maximum_stamina");
        // Read as a float and cut to a whole number: 120.7 becomes 120.
        level.expNextLevel = int(ParseDataToFloat(row, "exp_next_level"));
    }
}

static int PlayerLevel() { return PlayerSave().AccountRoamingData().level; }
const AccountLevelData* AccountTable::GetCurrentLevel() { return GetLevel(PlayerLevel()); }
// With 30 levels the last one is 29.
bool AccountTable::IsMaxLevel() { return PlayerLevel() >= int(levels.size()) - 1; }

CONTENT_CHECK([] {
    // Counts the expected level. After a gap, as in 0, 1, 3, 4, each later row is reported, not
    // just the first.
    int level = 0;
    for (const AccountLevelData& row : BaseData::Instance().AccountData().levels)
        if (row.level != level++ || row.maximumStamina <= 0 || row.expNextLevel <= 0)
            Log::Error("Data/AccountData: level {} is out of order, or lacks stamina or experience", row.level);
});
