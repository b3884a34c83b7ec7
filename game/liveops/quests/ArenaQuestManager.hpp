#pragma once

// The quests of the arena, as they are under way. There are none yet.
class ArenaQuestManager {
public:
    static void Reload() {}  // from the record
};
