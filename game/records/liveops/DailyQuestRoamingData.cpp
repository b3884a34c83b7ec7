/*
 * Restarts the daily quests and their chests when a new day begins, then counts the check-in last
 * so that it belongs to the new day.
 */
#include "game/records/liveops/DailyQuestRoamingData.hpp"

#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/records/saving/ResetTime.hpp"

void DailyQuestRoamingData::RefreshData() {
    if (!ResetTime::BeginDay(timeReset)) return;
    DailyQuestManger::Instance().BeginAnew();
    chestRewards.clear();
    DailyQuestManger::Instance().TriggerQuest(QuestTagetType::CheckIn, 1, true);
}
