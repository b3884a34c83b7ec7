#pragma once
#include "engine/core/Action.hpp"
#include "game/core/Singleton.hpp"
#include "game/server/GameClientCode.hpp"

// The game server's calls about the player.
class PlayerService : public Singleton<PlayerService> {
public:
    // Sets the clock by the server's time, once; answered with whether it is set.
    void SetupTimeAndVerify(Action<bool> callback);
    void AutoBackupData() {}  // there is no cloud to back up to yet
    void UpdateInfo() {}      // others do not see the player's profile yet

private:
    struct TimeReply;
    void HandleTime(Action<bool> callback, GameClientCode code, const TimeReply& reply);
};
