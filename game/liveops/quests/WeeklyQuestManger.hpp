#pragma once

enum class QuestTagetType : int;

// The quests of the week, as they are under way. There are none yet.
class WeeklyQuestManger {
public:
    static void Reload() {}  // from the record
    static void TriggerQuest(QuestTagetType, int /*quantity*/, bool /*canSaveData*/) {}
};
