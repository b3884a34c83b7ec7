/*
 * Defines the daily quest list by binding the chest quest logic to the daily table and record, and
 * naming the target of its counting quest.
 */
#pragma once
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/liveops/quests/BaseChestQuest.hpp"
#include "game/records/liveops/DailyQuestRoamingData.hpp"

// The quests of the day.
class DailyQuestManger
    : public ChestQuestsOf<DailyQuestManger, &BaseData::DailyQuestData, &BaseRoamingData::DailyQuestRoamingData> {
public:
    DailyQuestManger() : ChestQuestsOf("daily_quest", QuestTagetType::CompleteAllDailyQuests) {}

    const IQuests& DailyQuests() { return SortedQuests(); }
    int GetQuestComplete();
    void ChestCompleteDailyQuest() {  // completes the first unfinished quest, for the developer panel
        // Sorts first, so that ChestCompleteQuest searches the quests in the order of
        // SortedQuests.
        DailyQuests();
        ChestCompleteQuest();
    }

private:
    void HandleOnCompleteQuest(QuestTagetType target) override;
    void HandleOnFeed() override;
};
