/*
 * Reads the daily and weekly quests of the season pass from two sheets and checks both lists by
 * the same rules. No sheet is registered here for flashSale.
 */
#include "game/config/liveops/QuestBattlePassTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(QuestBattlePassTable, ParseDataDailyQuest, "DailyQuests");
SHEETS(QuestBattlePassTable, ParseDataWeeklyQuest, "WeeklyQuests");

void QuestBattlePassTable::ParseDataDailyQuest(const CSVRows& rows) { dailyQuests = ParseDailyQuests(rows); }
// Weekly quests use the parser of the daily ones: each row is one quest with one level.
void QuestBattlePassTable::ParseDataWeeklyQuest(const CSVRows& rows) { weeklyQuests = ParseDailyQuests(rows); }

CONTENT_CHECK([] {
    const QuestBattlePassTable& table = BaseData::Instance().QuestBattlePassData();
    for (const QuestDatas* quests : {&table.dailyQuests, &table.weeklyQuests}) {
        CheckQuests(*quests, "Data/QuestBattlePassData: the quest");
        // The points must be the first reward. Rewards of quantity 0 were dropped while reading,
        // so if "reward_" is empty, the one from "reward_1_" moves to the front and is tested
        // here.
        for (const auto& quest : *quests)
            if (quest->levels[0].itemRewards.empty() || quest->levels[0].itemRewards[0]->type != ItemType::QuestBattlePassPoint)
                Log::Error("Data/QuestBattlePassData: {} brings no points", quest->title);
    }
});
TEXT_CHECK([] {
    AskForTexts(BaseData::Instance().QuestBattlePassData().dailyQuests);
    AskForTexts(BaseData::Instance().QuestBattlePassData().weeklyQuests);
});
