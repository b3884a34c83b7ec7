#pragma once

enum class QuestTagetType : int;

// What all lists of quests and achievements share.
class BaseQuestManager {
public:
    static void ReloadAll() {}  // builds them anew from the records; there are no quests yet
    // Something happened that quests may count.
    static void TriggerQuest(QuestTagetType, int /*quantity*/, bool /*canSaveData*/) {}
    static void TriggerQuestCompleteDailyQuest() {}  // tells passes how many daily quests are done
};
