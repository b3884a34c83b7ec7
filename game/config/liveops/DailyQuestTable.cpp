/*
 * Reads and checks the daily quests and the chests that their points open. The weekly table's
 * sheets are registered here too, and the same checks serve both, since the weekly table can be
 * passed as a DailyQuestTable.
 */
#include "game/config/liveops/DailyQuestTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/config/liveops/WeeklyQuestTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(DailyQuestTable, ParseData, "Quests");
SHEETS(DailyQuestTable, ParseDataChest, "Chests");
SHEETS(WeeklyQuestTable, ParseData, "Quests");
SHEETS(WeeklyQuestTable, ParseDataChest, "Chests");

// With true, each row stays a quest of its own, even if another has the same target and type. With
// three prefixes, every reward of quantity 0 is left out.
QuestDatas ParseDailyQuests(const CSVRows& rows) { return ParseDataQuest(rows, true, {"reward_", "reward_1_", "reward_2_"}); }

void DailyQuestTable::ParseData(const CSVRows& rows) { quests = ParseDailyQuests(rows); }
void DailyQuestTable::ParseDataChest(const CSVRows& rows) {
    chests.clear();
    for (const CSVRow& row : rows) {
        // The chest is added before its rewards are known, so a row without rewards keeps its
        // place as an empty chest, which Check reports.
        BaseItems& chest = chests.emplace_back();
        for (const char* prefix : {"reward_", "reward_1_", "reward_2_"})
            if (auto reward = std::make_shared<BaseItem>(row, prefix); reward->quantity != 0) chest.push_back(std::move(reward));
    }
}

static void Check(const DailyQuestTable& table, const std::string& name, QuestTagetType all) {
    CheckQuests(table.quests, name + ": the quest");
    int points = 0;
    for (const auto& quest : table.quests) {
        // The group is the quest's points. The sum must be exactly 100, the price of the fifth
        // chest: 5 * 20.
        points += quest->group;
        // The quest for completing all others doesn't count itself: in a table of 9 quests it must
        // ask for 8.
        if (quest->tagetType == all && quest->levels[0].count != int(table.quests.size()) - 1)
            Log::Error("{}: the quest for all quests counts {}", name, quest->levels[0].count);
    }
    // The chests open at 20 points, 40 points and so on.
    if (table.chests.size() != 5 || std::ranges::any_of(table.chests, &BaseItems::empty) || points != 100)
        Log::Error("{}: {} points lead to {} chests", name, points, table.chests.size());
}
CONTENT_CHECK([] {
    Check(BaseData::Instance().DailyQuestData(), "Data/DailyQuestData", QuestTagetType::CompleteAllDailyQuests);
    Check(BaseData::Instance().WeeklyQuestData(), "Data/WeeklyQuestData", QuestTagetType::CompleteAllWeeklyQuests);
});
TEXT_CHECK([] {
    AskForTexts(BaseData::Instance().DailyQuestData().quests);
    AskForTexts(BaseData::Instance().WeeklyQuestData().quests);
});
