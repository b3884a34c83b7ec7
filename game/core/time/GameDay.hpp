// The game's day. When it ends, the next one begins here, whatever the player is doing, and always in this order: records, remote
// configuration with its timed events, the services' lists, and then each open screen (IBasePanel::NewDay).
#pragma once
#include "game/core/SceneSingleton.hpp"

struct COMPONENT_BASE(GameDay, SceneSingleton<GameDay>) {
    void SyncTime();          // asks the server for the time until it has told it; the first day of the server's time then begins
    void InvokeTimeNewDay();  // from now on the end of the current day is awaited: the clock was set

    void OnStart(Hook) override { InvokeTimeNewDay(); }
    void OnUpdate(Hook) override;
    void OnPause(Hook) override;
    void OnResume(Hook) override;

private:
    Routine IENewDay(bool opensMenu);
    Routine newDay;
    int64_t timeNewDay = 0;        // when the current day ends
    int64_t timeCacheRefresh = 0;  // records are refreshed when the player returns later than this
};
