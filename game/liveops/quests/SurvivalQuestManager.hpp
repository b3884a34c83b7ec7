#pragma once

// The quests of a survival season, as they are under way. There are none yet.
class SurvivalQuestManager {
public:
    static void Reload() {}  // from the record
};
