#pragma once
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Progress of the season pass's quests.
class QuestBattlePassRoamingData : public RoamingData<QuestBattlePassRoamingData> {
public:
    KEYED("01", QuestUserDatas, dailyQuests);
    KEYED("02", int64_t, timeResetDaily);  // time when the daily quests restart
    KEYED("03", QuestUserDatas, weeklyQuests);
    KEYED("04", int64_t, timeResetWeekly);
    KEYED("05", int64_t, timeCheckInWeekly);  // end of the day of the last refresh; nothing reads it at present

    QuestUserData& GetDailyQuest(int id) { return GetOrCreate(dailyQuests, &QuestUserData::id, id); }
    QuestUserData& GetWeeklyQuest(int id) { return GetOrCreate(weeklyQuests, &QuestUserData::id, id); }
    void ResetData();  // call it when a new season begins
    void RefreshData() override;
};
