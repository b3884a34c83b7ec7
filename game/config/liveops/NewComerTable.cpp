/*
 * Reads the rewards of a new player's first week from six sheets, each of which fills one list on
 * its own. Logins, levels and purchases are plain lists in which the position counts, while
 * summons and points are steps with a threshold. The content check compares the lists with each
 * other: the quests must cover every day and bring enough points for the last step.
 */
#include "game/config/liveops/NewComerTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"
#include "game/items/DataUtility.hpp"

SHEETS(NewComerTable, ParseDataLogin, "Logins");
SHEETS(NewComerTable, ParseDataLevelUp, "Levels");
SHEETS(NewComerTable, ParseDataGacha, "Summons");
SHEETS(NewComerTable, ParseDataBunde, "Purchases");
SHEETS(NewComerTable, ParseDataQuestReward, "Points");
SHEETS(NewComerTable, ParseDataDailyQuest, "Quests");

BaseItems NewComerTable::GetTotalQuestRewared() const {
    BaseItems all;
    // The list shares the items with the table, so a change made through it would also change the
    // table.
    for (const NewComerGachaData& step : questReward) all.push_back(step.reward);
    return DataUtility::OptimalBaseItem(all);
}

// ---- the sheets

static std::shared_ptr<BaseItem> ParseItem(const CSVRow& row) {
    auto item = std::make_shared<BaseItem>();
    item->ParseData(row);
    return item;
}
static BaseItems ParseItems(const CSVRows& rows) {
    BaseItems items;
    for (const CSVRow& row : rows) items.push_back(ParseItem(row));
    return items;
}
// The steps keep the order of the sheet. Nothing sorts them, which is why CheckSteps insists on
// rising points.
static std::vector<NewComerGachaData> ParseSteps(const CSVRows& rows) {
    std::vector<NewComerGachaData> steps;
    for (const CSVRow& row : rows) steps.push_back({ParseDataToInt(row, "point"), ParseItem(row)});
    return steps;
}

// The first row is the first day's reward, so moving rows in the sheet moves rewards between days.
void NewComerTable::ParseDataLogin(const CSVRows& rows) { logins = ParseItems(rows); }
void NewComerTable::ParseDataLevelUp(const CSVRows& rows) { levelUps = ParseItems(rows); }
void NewComerTable::ParseDataGacha(const CSVRows& rows) { gachas = ParseSteps(rows); }
void NewComerTable::ParseDataBunde(const CSVRows& rows) { bundles = ParseItems(rows); }
void NewComerTable::ParseDataQuestReward(const CSVRows& rows) { questReward = ParseSteps(rows); }
// Each row becomes a separate quest with one level, so the check below needs to look only at
// levels[0].
void NewComerTable::ParseDataDailyQuest(const CSVRows& rows) { dailyQuests = ParseDailyQuests(rows); }

// ---- the content check

static void CheckItems(const BaseItems& items, size_t count, const char* what) {
    // The number must match exactly, so a sheet with an extra row is reported too.
    if (items.size() != count || std::ranges::any_of(items, [](const auto& item) { return item->quantity < 1; }))
        Log::Error("Data/NewComerData: there must be {} rewards for {}", count, what);
}
static void CheckSteps(const std::vector<NewComerGachaData>& steps, const char* what) {
    // Starting from 0 means that the first step needs at least 1 point. Of the steps 10, 20, 20
    // the last is reported, because 20 is not above 20.
    int before = 0;
    for (const NewComerGachaData& step : steps) {
        if (step.point <= before || step.reward->quantity < 1)
            Log::Error("Data/NewComerData: {} {} is out of order, or pays nothing", step.point, what);
        before = step.point;
    }
}
CONTENT_CHECK([] {
    const NewComerTable& table = BaseData::Instance().NewComerData();
    CheckItems(table.logins, 7, "days");
    CheckItems(table.levelUps, 5, "levels");
    CheckItems(table.bundles, 2, "purchases");
    CheckSteps(table.gachas, "summons");
    CheckSteps(table.questReward, "points");
    CheckQuests(table.dailyQuests, "Data/NewComerData: the quest");
    int days[7] = {}, points = 0;
    for (const auto& quest : table.dailyQuests) {
        // This test also guards the array: a group of 7 is reported and never used as an index.
        if (quest->group < 0 || quest->group > 6) Log::Error("Data/NewComerData: day {} never comes", quest->group);
        else days[quest->group]++;
        // Only rewards of the type NewComerPoint add to the sum; a quest may give other items
        // beside them.
        for (const auto& reward : quest->levels[0].itemRewards)
            if (reward->type == ItemType::NewComerPoint) points += reward->quantity;
    }
    if (std::ranges::count(days, 0) > 0) Log::Error("Data/NewComerData: a day has no quests");
    // The last step is the dearest if CheckSteps found the order right. If it costs 100 points and
    // the quests bring 90, this is reported. The test for an empty list must stay in front of
    // back().
    if (table.questReward.empty() || points < table.questReward.back().point)
        Log::Error("Data/NewComerData: all quests together bring {} points, too few for the last reward", points);
});
TEXT_CHECK([] { AskForTexts(BaseData::Instance().NewComerData().dailyQuests); });
