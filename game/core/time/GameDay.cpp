/*
 * Begins a new day once the clock passes `timeNewDay`, be it during play or on return from the
 * background. Begin moves that limit to the end of the new day and leaves the rest to the
 * coroutine IENewDay, which waits for a free menu, renews the remote configuration, reloads the
 * game and posts NewDay. SyncTime repeats every minute until the time is verified.
 */
#include "game/core/time/GameDay.hpp"

#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/Services.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"

REGISTER(GameDay);

static constexpr int64_t refreshAfter = 21600;  // seconds in the background after which records are refreshed
static constexpr double timeBetweenSyncs = 60;

static TimeManager& Time() { return GameSetup::Time(); }

void GameDay::SyncTime() {
    // OnResume may call this while a retry is pending; cancelling it prevents two chains of
    // retries.
    CancelInvoke(&GameDay::SyncTime);
    PlayerService::Instance().SetupTimeAndVerify({this, [](GameDay& self, bool isSynced) {
                                                      if (!isSynced) return self.Invoke(&GameDay::SyncTime, timeBetweenSyncs);
                                                      self.InvokeTimeNewDay();
                                                      if (MenuSceneManager::Instance())  // no screens exist during start-up
                                                          self.newDay = self.IENewDay(false);
                                                  }});
}

void GameDay::InvokeTimeNewDay() {
    timeNewDay = Time().EndTimeOfDaySeconds();
    PlayerSave().RefreshNewDayData();
}

void GameDay::Begin(bool opensMenu) {
    // Must move the limit at once, or OnUpdate would begin the day again in the next frame.
    InvokeTimeNewDay();
    newDay = IENewDay(opensMenu);
}

void GameDay::OnUpdate(Hook) {
    if (Time().NowInSeconds() > timeNewDay) Begin(MenuManager::Instance() && MenuManager::Instance()->IsShowingMainMenu());
}

void GameDay::OnPause(Hook) { timeCacheRefresh = Time().NowInSeconds() + refreshAfter; }

void GameDay::OnResume(Hook) {
    if (timeCacheRefresh == 0) return;  // the game has just been started
    if (!Time().IsSyncedTime()) SyncTime();
    if (!PlayerSave().isDataLoaded) return;
    int64_t now = Time().NowInSeconds();
    if (timeCacheRefresh < now) PlayerSave().RefreshData();
    if (now > timeNewDay) Begin(true);
}

// Whether a new day can begin now: not during a battle, nor during a purchase, whose result is reported to the open screens.
static bool IsMenuFree() { return MenuSceneManager::Instance() && !Services::dialog; }

Routine GameDay::IENewDay(bool opensMenu) {
    // Decided before the wait: a day that begins during a battle or purchase skips
    // ReloadGame(true), even once the menu is free.
    opensMenu = opensMenu && IsMenuFree();
    co_await Until(&IsMenuFree);
    GameRemoteConfig::Instance().ReloadDataAsync();
    if (opensMenu) GameSetup::Instance()->ReloadGame(true);
    // Checks the menu again, because a battle or purchase may have started during the fetch.
    co_await Until([] { return IsMenuFree() && !RemoteConfiguration::IsFetching(); });
    GameSetup::Instance()->ReloadGame(false);
    MenuManager::Instance()->NewDay();
    PostEvent(nullptr, EventID::NewDay);
}
