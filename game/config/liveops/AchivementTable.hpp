#pragma once
#include "game/config/liveops/QuestData.hpp"

// What is counted for as long as the game is played.
class AchivementTable {
public:
    FIELD(QuestDatas, quests);  // their group is a tab: battle, heroes, equipment, riches

    const std::shared_ptr<QuestData>& GetQuest(int index) const;  // logs and clamps an index outside the table

    void ParseData(const CSVRows& rows);
};
