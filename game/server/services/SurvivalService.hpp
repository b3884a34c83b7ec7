#pragma once
#include "game/core/Singleton.hpp"

// The game server's calls about survival seasons.
class SurvivalService : public Singleton<SurvivalService> {
public:
    void CleanCache() {}  // forgets what the server said; nothing is asked yet
};
