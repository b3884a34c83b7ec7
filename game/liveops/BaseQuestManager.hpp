#pragma once

// What all lists of quests and achievements share.
class BaseQuestManager {
public:
    static void ReloadAll() {}  // builds them anew from the records; there are no quests yet
};
