#pragma once
#include "game/liveops/quests/QuestData.hpp"

// What brings points for the pass of a season.
class QuestBattlePassTable {
public:
    FIELD(QuestDatas, dailyQuests);
    FIELD(QuestDatas, weeklyQuests);

    void ParseDataDailyQuest(const CSVRows& rows);
    void ParseDataWeeklyQuest(const CSVRows& rows);
};
