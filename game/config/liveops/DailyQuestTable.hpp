#pragma once
#include "game/config/liveops/QuestData.hpp"

QuestDatas ParseDailyQuests(const CSVRows& rows);  // each quest has a single level

// Quests that restart each day, and the chests that their points open.
class DailyQuestTable {
public:
    FIELD(QuestDatas, quests);  // each quest's `group` is the number of points that it gives
    FIELD(std::vector<BaseItems>, chests);

    void ParseData(const CSVRows& rows);
    void ParseDataChest(const CSVRows& rows);
};
