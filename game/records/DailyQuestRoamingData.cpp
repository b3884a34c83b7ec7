/*
 * Starts a new day of quests once the reset time is due. The check-in is triggered after the reset
 * and reload, so that it counts for the new day.
 */
#include "game/records/DailyQuestRoamingData.hpp"

#include "game/liveops/DailyQuestManger.hpp"
#include "game/liveops/QuestTagetType.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(DailyQuestRoamingData);

void DailyQuestRoamingData::RefreshData() {
    if (!IsDue(timeReset)) return;
    Reset(GameSetup::Time().EndTimeOfDaySeconds());
    DailyQuestManger::Reload();
    DailyQuestManger::TriggerQuest(QuestTagetType::CheckIn, 1, true);
}
