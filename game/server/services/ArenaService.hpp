#pragma once
#include "game/core/Singleton.hpp"

// The game server's calls about arena seasons.
class ArenaService : public Singleton<ArenaService> {
public:
    void CleanCache() {}  // forgets what the server said; nothing is asked yet
};
