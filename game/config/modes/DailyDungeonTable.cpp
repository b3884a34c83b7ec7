/*
 * Stores each daily dungeon by type and difficulty, and turns the number of kills into rewards.
 * ParseData must run before ParseEnemies: it empties the table, while the other only adds enemy
 * levels to the entries. The milestones tie the lists together, since one index stands for the
 * kills, the reward and the enemy level of the same step.
 */
#include "game/config/modes/DailyDungeonTable.hpp"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/core/Log.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"

SHEETS(DailyDungeonTable, ParseData, "Levels");
SHEETS(DailyDungeonTable, ParseEnemies, "Enemies");

static constexpr size_t milestones = 5;

BaseItems DailyDungeonData::GetItemReward(int enemyKills) const {
    BaseItems earned;
    // Rewards add up until the first threshold that is not reached: with thresholds 10, 20, 30, 40
    // and 50, 25 kills earn the first two. The smaller size is the limit because the reader leaves
    // out rewards without a quantity but stores every threshold.
    for (size_t i = 0; i < std::min(enemys.size(), itemRewards.size()) && enemyKills >= enemys[i]; i++)
        earned.push_back(itemRewards[i]);
    return DataUtility::OptimalBaseItem(earned);
}

DailyDungeonData& DailyDungeonTypeData::GetLevel(DailyDungeonLevel dailyDungeonLevel) {
    return GetOrCreate(levels, &DailyDungeonData::level, dailyDungeonLevel);
}
DailyDungeonTypeData& DailyDungeonTable::GetDungeonDatas(DailyDungeonType dungeonType) {
    return GetOrCreate(dailyDungeons, &DailyDungeonTypeData::dungeonType, dungeonType);
}
DailyDungeonData& DailyDungeonTable::GetCurrentDungeonData() {
    // The choice must be in BattleStartData before this is called.
    const BattleStartData& battle = BattleStartData::Instance();
    return GetDungeonData(battle.dungeonType, battle.dungeonLevel);
}

// ---- the sheets

void DailyDungeonData::ParseData(const CSVRow& row) {
    mapUnlockRequirement.ParseData(row);
    AccountLevelRequirement = ParseDataToInt(row, "account_level_requirement");
    timeLimitation = ParseDataToFloat(row, "time_limitation");
    // Both lists are emptied so that a second row for the same difficulty replaces the first.
    itemRewards.clear();
    enemys.clear();
    for (size_t i = 0; i < milestones; i++) {
        if (auto reward = std::make_shared<BaseItem>(row, fmt::format("reward_{}_", i)); reward->quantity > 0)
            itemRewards.push_back(std::move(reward));
        enemys.push_back(ParseDataToInt(row, fmt::format("enemys_{}", i)));
    }
}

void DailyDungeonTable::ParseData(const CSVRows& rows) {
    dailyDungeons.clear();
    for (const CSVRow& row : rows)
        GetDungeonData(::ParseData<DailyDungeonType>(row, "mode"), ::ParseData<DailyDungeonLevel>(row, "level")).ParseData(row);
}

void DailyDungeonTable::ParseEnemies(const CSVRows& rows) {
    for (const CSVRow& row : rows) {
        DailyDungeonData& dungeon =
            GetDungeonData(::ParseData<DailyDungeonType>(row, "mode"), ::ParseData<DailyDungeonLevel>(row, "level"));
        // Resizing keeps the levels already read and fills the rest with 0, so the rows of a
        // dungeon may come in any order. A reward index outside 0 to 4 makes at() throw.
        dungeon.enemyLevels.resize(milestones);
        dungeon.enemyLevels.at(size_t(ParseDataToInt(row, "reward"))) = ParseDataToInt(row, "enemy_level");
    }
}

// The row of Hell, which never opens, tells what the difficulties up to Hard pay: its first reward is the lowest of all, and its
// total is the highest.
static bool TellsRange(DailyDungeonTable& table, DailyDungeonType type) {
    auto total = [&](DailyDungeonLevel level) {
        int sum = 0;
        // Quantities are summed whatever the item is, so the totals compare only if a dungeon pays
        // in one kind.
        for (const auto& reward : table.GetDungeonData(type, level).itemRewards) sum += reward->quantity;
        return sum;
    };
    auto first = [&](DailyDungeonLevel level) {
        const BaseItems& rewards = table.GetDungeonData(type, level).itemRewards;
        return rewards.empty() ? 0 : rewards[0]->quantity;
    };
    using enum DailyDungeonLevel;
    // If Easy starts with 100 and Hard pays 1500 in all, the row of Hell must start with 100 and
    // add up to 1500.
    return first(Hell) == first(Easy) && total(Hell) == total(Hard);
}

CONTENT_CHECK([] {
    DailyDungeonTable& table = BaseData::Instance().DailyDungeonData();
    if (table.NumberGemPerRemainPaid <= 0) Log::Error("Data/DailyDungeonData: extra entries are free");
    for (DailyDungeonType type : ValuesOf<DailyDungeonType>()) {
        for (DailyDungeonLevel level : ValuesOf<DailyDungeonLevel>()) {
            const DailyDungeonData& dungeon = table.GetDungeonData(type, level);
            // The number of rewards is tested first: an entry without a row has none, and the test
            // stops before enemys[0] is read. With less_equal, equal neighbours count as unsorted,
            // so kills must strictly rise: 10, 20, 20 fails. Enemy levels use the default order
            // and may repeat.
            if (dungeon.itemRewards.size() != milestones || dungeon.timeLimitation <= 0 || dungeon.enemys[0] <= 0 ||
                !std::ranges::is_sorted(dungeon.enemys, std::less_equal()) || dungeon.enemyLevels.size() != milestones ||
                dungeon.enemyLevels[0] <= 0 || !std::ranges::is_sorted(dungeon.enemyLevels))
                Log::Error("Data/DailyDungeonData: {} {} needs time, and five rewards for more and stronger enemies",
                           NameOf(type), NameOf(level));
        }
        if (!TellsRange(table, type))
            Log::Error("Data/DailyDungeonData: {} Hell does not tell the range of the others", NameOf(type));
    }
});
