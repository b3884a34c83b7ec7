// The first week of a new player.
#pragma once
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/liveops/QuestData.hpp"

class NewComerTable {
public:
    FIELD(BaseItems, logins);                            // for each day
    FIELD(BaseItems, levelUps);                          // for levels of the account
    FIELD(std::vector<NewComerGachaData>, gachas);       // for summons
    FIELD(BaseItems, bundles);                           // for players who have spent $0.99, and $4.99
    FIELD(std::vector<NewComerGachaData>, questReward);  // for points that quests bring
    FIELD(QuestDatas, dailyQuests);                      // their group is the day, from 0

    BaseItems GetTotalQuestRewared() const;  // of all points, equal items together

    void ParseDataLogin(const CSVRows& rows);
    void ParseDataLevelUp(const CSVRows& rows);
    void ParseDataGacha(const CSVRows& rows);
    void ParseDataBunde(const CSVRows& rows);
    void ParseDataQuestReward(const CSVRows& rows);
    void ParseDataDailyQuest(const CSVRows& rows);
};
