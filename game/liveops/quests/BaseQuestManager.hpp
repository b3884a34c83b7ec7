// Reports the player's actions to all quest lists that count them. It also owns the lists of the quest pass and the newcomer
// event:
//     BaseQuestManager::TriggerQuest(QuestTagetType::EnhanceEquipment, 1, true);
// Targets missing in the table of BaseQuestManager.cpp are ignored: report those to their quest lists directly.
#pragma once
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"

class BaseQuestManager {
public:
    static BaseQuest& QuestBattlePassDaily();
    static BaseQuest& QuestBattlePassWeekly();
    static ::NewComerDailyQuest& NewComerDailyQuest();

    // canSaveData is false for events that occur often in a battle, which ends with SaveData.
    static void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData);
    static void TriggerQuestBattlePass(QuestTagetType target, int quantity, bool canSaveData);
    static void TriggerQuestCompleteDailyQuest();  // reports the number of completed daily quests to the pass

    static void SaveData();   // saves the daily and weekly records, and those of open events; called before and after battles
    static void CleanData();  // reloads the three lists that it owns
    static void ReloadAll();  // reloads the other lists except the arena's quests; called when a day begins or the game reloads
};
