#pragma once
#include "game/core/Singleton.hpp"

// The game server's calls about the player.
class PlayerService : public Singleton<PlayerService> {
public:
    void AutoBackupData() {}  // there is no cloud to back up to yet
};
