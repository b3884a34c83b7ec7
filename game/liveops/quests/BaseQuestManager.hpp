// Routes what the player does to the quest lists that count it, and owns the lists of the quest pass and of the newcomer event:
//     BaseQuestManager::TriggerQuest(QuestTagetType::EnhanceEquipment, 1, true);
// Targets that only one list counts go to that list directly, and are dropped here: see README.md.
#pragma once
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"

class BaseQuestManager {
public:
    static BaseQuest& QuestBattlePassDaily();
    static BaseQuest& QuestBattlePassWeekly();
    static ::NewComerDailyQuest& NewComerDailyQuest();

    // Events that come many times in a battle pass false, and leave the saving to SaveData.
    static void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData);
    static void TriggerQuestBattlePass(QuestTagetType target, int quantity, bool canSaveData);
    static void TriggerQuestCompleteDailyQuest();  // tells the pass how many daily quests are complete

    static void SaveData();   // around battles: the daily and weekly records, and those of the open events
    static void CleanData();  // reloads its own three lists
    static void ReloadAll();  // at a new day: reloads the lists that the application keeps
};
