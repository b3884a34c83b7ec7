#pragma once
#include "game/config/liveops/QuestData.hpp"

QuestDatas ParseDailyQuests(const CSVRows& rows);  // without levels

// Quests that begin anew each day, and chests that their points open.
class DailyQuestTable {
public:
    FIELD(QuestDatas, quests);  // their group is what they are worth in points
    FIELD(std::vector<BaseItems>, chests);

    void ParseData(const CSVRows& rows);
    void ParseDataChest(const CSVRows& rows);
};
