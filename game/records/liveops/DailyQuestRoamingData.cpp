#include "game/records/liveops/DailyQuestRoamingData.hpp"

#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/QuestTagetType.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(DailyQuestRoamingData);

void DailyQuestRoamingData::RefreshData() {
    if (!IsDue(timeReset)) return;
    Reset(GameSetup::Time().EndTimeOfDaySeconds());
    DailyQuestManger::Instance().Reload();
    DailyQuestManger::Instance().TriggerQuest(QuestTagetType::CheckIn, 1, true);
}
