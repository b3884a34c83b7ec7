#pragma once
#include "game/config/liveops/QuestData.hpp"

// Achievements: goals that are never reset.
class AchivementTable {
public:
    FIELD(QuestDatas, quests);  // each quest's `group` is its tab on the screen: battle, heroes, equipment, riches

    const std::shared_ptr<QuestData>& GetQuest(int index) const;  // logs and clamps an index outside the table

    void ParseData(const CSVRows& rows);
};
