#pragma once

// The achievements of the arena. There are none yet.
class ArenaAchievementManager {
public:
    static void Reload() {}  // from the record
};
