// Rewards for a new player's first week.
#pragma once
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/liveops/QuestData.hpp"

class NewComerTable {
public:
    FIELD(BaseItems, logins);                            // the reward for each day
    FIELD(BaseItems, levelUps);                          // rewards for account levels
    FIELD(std::vector<NewComerGachaData>, gachas);       // rewards for certain numbers of summons
    FIELD(BaseItems, bundles);                           // rewards for players who have spent $0.99 and $4.99
    FIELD(std::vector<NewComerGachaData>, questReward);  // rewards for points from quests
    FIELD(QuestDatas, dailyQuests);                      // each quest's `group` is its day, counted from 0

    BaseItems GetTotalQuestRewared() const;  // the reward for all points together, with equal items merged

    void ParseDataLogin(const CSVRows& rows);
    void ParseDataLevelUp(const CSVRows& rows);
    void ParseDataGacha(const CSVRows& rows);
    void ParseDataBunde(const CSVRows& rows);
    void ParseDataQuestReward(const CSVRows& rows);
    void ParseDataDailyQuest(const CSVRows& rows);
};
