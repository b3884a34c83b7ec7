// Begins each new day of the game. Whatever the player is doing, everything is updated in the same order: the player's
// records, remote configuration, timed events, quests, and then each open screen (IBasePanel::NewDay).
#pragma once
#include "game/core/SceneSingleton.hpp"

struct COMPONENT_BASE(GameDay, SceneSingleton<GameDay>) {
    void SyncTime();             // requests the time from the server until it answers, then begins the day anew with that time
    void InvokeTimeNewDay();     // refreshes the records and computes when the current day ends
    void Begin(bool opensMenu);  // opensMenu: also closes all screens, unless a battle or a purchase is running

    void OnStart(Hook) override { InvokeTimeNewDay(); }
    void OnUpdate(Hook) override;
    void OnPause(Hook) override;
    void OnResume(Hook) override;

private:
    Routine IENewDay(bool opensMenu);
    Routine newDay;
    int64_t timeNewDay = 0;        // time when the current day ends
    int64_t timeCacheRefresh = 0;  // if the player returns to the game after this time, the records are refreshed
};
