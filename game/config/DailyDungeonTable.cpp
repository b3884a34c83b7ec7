/*
 * Fills the daily dungeon difficulties from sheet rows and finds one by dungeon and level. A pair
 * that the table lacks throws instead of yielding a default.
 */
#include "game/config/DailyDungeonTable.hpp"

#include <stdexcept>

#include "game/config/BaseData.hpp"
#include "game/config/Sheets.hpp"

REGISTER_TABLE(DailyDungeonTable);
SHEETS(DailyDungeonTable, ParseData, "Levels");

const DailyDungeonData& DailyDungeonTable::GetDungeonData(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const {
    for (const DailyDungeonTypeData& dungeon : dailyDungeons)
        for (const DailyDungeonData& level : dungeon.levels)
            if (dungeon.dungeonType == dungeonType && level.level == dungeonLevel) return level;
    throw std::out_of_range("the daily dungeon " + NameOf(dungeonType) + " has no level " + NameOf(dungeonLevel));
}

void DailyDungeonTable::ParseData(const CSVRows& rows) {
    for (const CSVRow& row : rows) {
        // The leading :: is needed: inside this method, plain ParseData would mean the method
        // itself.
        DailyDungeonType type = ::ParseData<DailyDungeonType>(row, "mode");
        // Only the previous row's mode is compared. Modes A, A, B give two entries; A, B, A give
        // three, and the lookup still finds the levels of both A entries because it scans them
        // all.
        if (dailyDungeons.empty() || dailyDungeons.back().dungeonType != type) dailyDungeons.push_back({type});
        DailyDungeonData& level = dailyDungeons.back().levels.emplace_back();
        level.level = ::ParseData<DailyDungeonLevel>(row, "level");
        level.mapUnlockRequirement.ParseData(row);
        level.AccountLevelRequirement = ParseDataToInt(row, "account_level_requirement");
    }
}
