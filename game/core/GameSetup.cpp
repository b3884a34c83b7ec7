/*
 * Connects the store, the server client and the login to the game, and afterwards answers requests
 * from other code: pause or resume, load or reload a scene, open a link, check the version. A
 * pause belongs to the components that asked for it, and the time scale returns when none of them
 * is left. The application's own pause and resume hooks are separate from this: they mute the
 * sound, notify listeners and decide whether a link's web page is still needed.
 */
#include "game/core/GameSetup.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/HttpClient.hpp"
#include "engine/services/Services.hpp"
#include "engine/services/local/LocalServer.hpp"
#include "engine/sound/Sound.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/CommunityLinks.hpp"
#include "game/core/platform/GameLogin.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/platform/VersionUpdateRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/services/BackupOrigin.hpp"
#include "game/server/services/EventService.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"

REGISTER(GameSetup);

static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }

TimeManager& GameSetup::Time() {
    static TimeManager time;
    return time;
}
bool GameSetup::IsTest() { return Instance() && Instance()->buildSetup.isTest; }
int GameSetup::OpenChapters() { return Instance() ? Instance()->limitUnlockChapter : 1; }

void GameSetup::OnCreate(Hook) {
    SetShowLog(buildSetup.showLog);
    Device::linkSchemes = {"https", "http", "mailto", "market", "fb", "twitter"};
    // The clock is static and may hold state from an earlier GameSetup, so a fresh one replaces it
    // before its time is read.
    Time() = TimeManager();
    Time().Setup(Time().NowInSeconds(), false, timeSecondsInDay);
    if (Services::store) {
        Services::store->OnPurchased += {this, &GameSetup::HandlePurchaseCompleted};
        Services::store->OnFailed += {this, &GameSetup::PurchaseFailedHandler};
    }
    GameClient::Instance().OnShowLoading += {this, &GameSetup::HandleOnShowLoading};
    GameClient::Instance().OnHideLoading += {this, &GameSetup::HandleOnHideLoading};
    GameLogin::UserLoginSucceeded += {this, [](GameSetup&) { GameAnalytics::EventLogin(); }};
}

void GameSetup::HandleOnShowLoading() {
    // Each request holds its own handle. If two overlap, the first answer releases one and the
    // other still keeps the indicator up.
    if (PanelLoading::Instance()) serverWaits.push_back(PanelLoading::Instance()->ShowMiniLoading(5));
}
void GameSetup::HandleOnHideLoading() {
    // The queue can be empty here, because nothing was stored if there was no loading panel when
    // the request began.
    if (!serverWaits.empty()) serverWaits.pop_front();
}

// ---- settings

std::string GameSetup::ServerUrl() const {
    // isTestServerLocal counts only in test builds. OfProvider reads with at(), so a list without
    // an entry for the current provider throws.
    const std::string& url = OfProvider(!buildSetup.isTest      ? serverUrlProductions
                                            : isTestServerLocal ? serverUrlLocals
                                                                : serverUrlSandboxs);
    return url.empty() ? LocalServer::Start() : url;
}
bool GameSetup::IsTestAnalytics() const {
    return buildSetup.isTest || buildSetup.showLog || PlayerSave().AnalyticsRoamingData().isAccountTest;
}
bool GameSetup::IsPremium() { return Device::applicationId.find("premium") != std::string::npos; }
bool GameSetup::IsNetworkAvailable() { return Device::IsOnline(); }

void GameSetup::SetShowLog(bool showLog) {
    buildSetup.showLog = showLog;
    Log::isShown = showLog;
    Log::Info("[Log] Set log: True");
    // This is not the last word on the log viewer: outside test builds, StartUp sets it again from
    // the account's test flag.
    SetShowReport(showLog);
    if (fpsGo) fpsGo->SetActive(showLog);
}
void GameSetup::SetShowReport(bool showLog) {
    if (logViewerGo) logViewerGo->SetActive(showLog);
}

// ---- the game's time

void GameSetup::SetTimeScale(float timeScale) {
    Clock::scale = timeScale;
    // The event carries a float, so listeners must cast the std::any to exactly that type.
    PostEvent(nullptr, EventID::TimeScaleChange, TimeScale());
}

// Example: at scale 2, A pauses, so 2 is cached and the scale becomes 0. B pauses too, and the
// cache stays 2. When A lets go, B still holds the pause; when B lets go, Resume restores 2.
void GameSetup::SetIsPause(bool isPause, Component& by) {
    Ref<GameSetup> setup = Instance();
    if (!setup) return;
    if (!isPause) {
        setup->pausedBy.Remove(by);
        if (setup->pausedBy.IsEmpty()) setup->Resume();
        return;
    }
    // A component is listed once however often it pauses, so a single call with false releases it.
    if (!setup->pausedBy.Contains(by)) setup->pausedBy.Add(by);
    setup->isPaused = true;
    Log::Warning("pause game");
    // Must come before the scale is set to 0. A second pause must not overwrite the cache, or the
    // game would return to a scale of 0.
    if (!IsPause()) setup->timeScaleCache = TimeScale();
    SetTimeScale(0);
}
void GameSetup::Resume() {
    isPaused = false;
    // A scale that was set above 0 during the pause is kept. Resetting the cache to 1 gives normal
    // speed if a later pause starts at scale 0 and so caches nothing.
    if (IsPause()) SetTimeScale(std::exchange(timeScaleCache, 1.f));
}
void GameSetup::OnUpdate(Hook) {
    // Ends a pause whose components were destroyed without releasing it. isPaused tells this from
    // a scale of 0 set directly through SetTimeScale, which must stay.
    if (isPaused && pausedBy.IsEmpty()) Resume();
}

void GameSetup::OnPause(Hook) {
    PostEvent(this, EventID::OnApplicationPause, true);
    // Going to the background is taken as the sign that the link's app has opened, so OpenBackup
    // must not open the web page as well.
    canOpenBackup = false;
    Sound::Pause(true);
}

void GameSetup::OnResume(Hook) {
    Sound::Pause(false);
    PostEvent(this, EventID::OnApplicationPause, false);
}

// ---- scenes

void GameSetup::LoadScene(bool isFirst) {
    BattleStartData& battle = BattleStartData::Instance();
    const std::string& mapTest = GameData::Instance().mapTest;
    Ref<PanelLoading> loading = PanelLoading::Instance();
    // A test map goes before everything else, even an uncompleted tutorial.
    if (buildSetup.isTest && !mapTest.empty()) {
        battle.StartBattle(mapTest);
        loading->LoadScene("BattleScene");
    } else if (buildSetup.skipTutorial || Settings().completeTutorial ||
               BackupOrigin::IsAfterLoss()) {  // the save was lost: the menu offers a backup
        loading->LoadScene("MenuScene", {}, isFirst);
    } else {
        GameAnalytics::TutorialBegin();
        battle.StartBattle();
        battle.SetStageID(ConfigConstants::StageTutorialId);
        loading->LoadSceneTutorial();
    }
}

void GameSetup::ReloadGame(bool canLoadStart) {
    GameData::Instance().ClearCache();
    GameData::Instance().Init();  // a restored save comes with a new GameData, which must subscribe to the events
    if (GameRemoteConfig::Instance().IsSyncData()) EventService::Instance().Init();
    BaseQuestManager::ReloadAll();
    // With false only the data is refreshed, and the current scene and its menus stay.
    if (!canLoadStart) return;
    if (MenuManager::Instance()) MenuManager::Instance()->CloseAllMenu();
    LoadScene(PanelLoading::Instance()->IsTitleShowing());  // a title stays until the player taps it
}

// ---- links

std::string GameSetup::StoreLink() const { return "market://details?id=" + HttpClient::Escape(Device::applicationId); }

// Tries to open the community's app with `link`. If it is installed, the game goes to the background. Otherwise the game opens
// the web page `linkBackup` half a second later.
void GameSetup::OpenLink(const std::string& link, const std::string& linkBackup) {
    // Set before the link opens, since OnPause clears it when the game leaves the foreground.
    canOpenBackup = true;
    Device::OpenLink(link);
    backup = OpenBackup(linkBackup);
}
// Takes the link by value: the coroutine runs on after the caller's string may be gone.
Routine GameSetup::OpenBackup(std::string link) {
    // Real time, so that the web page also opens while the game is paused at scale 0.
    co_await RealSeconds(0.5);
    if (canOpenBackup) Device::OpenLink(link);
}

void GameSetup::OpenFacebookFanpage() { OpenLink(CommunityLinks::FBFanpageLink(), CommunityLinks::FBFanpageLinkBackup()); }
void GameSetup::OpenFacebookGroup() { OpenLink(CommunityLinks::FBGroupLink(), CommunityLinks::FBGroupLinkBackup()); }
void GameSetup::OpenTwitter() { OpenLink(CommunityLinks::TwitterLink(), CommunityLinks::TwitterLinkBackup()); }
void GameSetup::OpenDiscord() { Device::OpenLink(CommunityLinks::DiscordLink()); }
void GameSetup::OpenStore() {
    if (hasStorePage) Device::OpenLink(StoreLink());
}

void GameSetup::OpenEmailSupport() {
    // The subject is the product name, followed by "_" and the player's name if there is one. It
    // is escaped because a name may hold characters with a meaning in a link, such as "&".
    std::string subject = Device::productName;
    if (!Settings().IsNameEmpty()) subject += "_" + Settings().UserName();
    Device::OpenLink("mailto:" + emailSupport + "?subject=" + HttpClient::Escape(subject));
}

// ---- forced updates

bool GameSetup::CheckCanPlayGame() {
    return CheckVersion(Settings().gameVersionUpdate, &VersionUpdateRemoteConfig::VersionGameName);
}
bool GameSetup::CheckCanPlayFeature() {
    return CheckVersion(Settings().featureVersionUpdate, &VersionUpdateRemoteConfig::VersionFeatureName);
}

// Returns true if the build is new enough: with versionCode 120, a required 120 passes and 121
// does not. `name` selects which of the configuration's two version names the popup shows.
bool GameSetup::CheckVersion(int required, std::string VersionUpdateRemoteConfig::* name) {
    if (buildSetup.versionCode >= required) return true;
    using Version = std::shared_ptr<VersionUpdateRemoteConfig>;
    Version version = GameRemoteConfig::Instance().GetValue<Version>("new_version_update", nullptr);
    // Without the remote entry there is no version name to show, and the player is let through
    // even though the build is older than required.
    if (!version) return true;
    std::string text = GameLocalize::GetTextFormat("account_info/require_update_client", {(*version).*name});
    MenuManager::Instance()->ShowPopupForceComfirm("", text, {this, &GameSetup::OpenStore});
    return false;
}
