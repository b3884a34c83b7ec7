#pragma once

enum class QuestTagetType : int;

// The quests of a new player's first seven days.
class NewComerDailyQuest {
public:
    static void TriggerNewComerQuest(QuestTagetType, int /*quantity*/, bool /*canSaveData*/) {}  // there are none yet
};
