#include "game/records/liveops/WeeklyQuestRoamingData.hpp"

#include "game/liveops/quests/QuestTagetType.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(WeeklyQuestRoamingData);

void WeeklyQuestRoamingData::RefreshData() {
    if (IsDue(timeReset)) {
        Reset(GameSetup::Time().GetEndTimeOfWeekSeconds());
        WeeklyQuestManger::Instance().Reload();
    }
    if (IsDue(timeCheckIn)) {
        timeCheckIn = GameSetup::Time().EndTimeOfDaySeconds();
        WeeklyQuestManger::Instance().TriggerQuest(QuestTagetType::CheckIn, 1, true);
    }
}
