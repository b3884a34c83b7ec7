/*
 * Restarts the weekly quests and chests each week, and counts one check-in a day, after any
 * restart so that it falls into the new week.
 */
#include "game/records/liveops/WeeklyQuestRoamingData.hpp"

#include "game/config/liveops/QuestTagetType.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/saving/ResetTime.hpp"

void WeeklyQuestRoamingData::RefreshData() {
    if (ResetTime::BeginWeek(timeReset)) {
        WeeklyQuestManger::Instance().BeginAnew();
        chestRewards.clear();
    }
    if (ResetTime::BeginDay(timeCheckIn)) WeeklyQuestManger::Instance().TriggerQuest(QuestTagetType::CheckIn, 1, true);
}
