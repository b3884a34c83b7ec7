// The root of the application. It lives as long as the game runs, and has its settings, its clock and its pause, and sees to
// what happens when a day ends or the player returns. How the game starts stands in StartUp.cpp.
#pragma once
#include "engine/services/BrowserSignIn.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/platform/BuildSetup.hpp"
#include "game/core/time/TimeManager.hpp"

struct StoreProduct;
struct StoreTransaction;
struct VersionUpdateRemoteConfig;

struct COMPONENT_BASE(GameSetup, SceneSingleton<GameSetup>) {
    static TimeManager& Time();  // the one clock of the game's rules; there without a root too
    static bool IsTest();        // false without a root

    // ---- settings, from the start scene

    FIELD(BuildSetup, buildSetup);
    FIELD(int64_t, timeSecondsInDay, 86400);  // until the clock is synced: a short day tests what happens at its end
    // One text for each GameProviderType.
    using Texts = std::vector<std::string>;
    FIELD(Texts, serverUrlProductions);  // an empty address stands for the server that comes with the game
    FIELD(Texts, serverUrlSandboxs);
    FIELD(Texts, serverUrlLocals);
    FIELD(Texts, clientKeys);
    FIELD(Texts, webClientIds);
    FIELD(BrowserSignIn::Provider, webSignIn);  // without addresses the local stand-in signs the player in
    FIELD(Texts, mediationAppKeys);
    FIELD(Texts, attributionDevKeys);
    FIELD(Texts, attributionAppIds);
    FIELD(std::string, emailSupport);
    FIELD(bool, hasStorePage);  // where players can rate the game
    FIELD(std::string, fanpageId);
    FIELD(std::string, groupId);
    FIELD(std::string, twitterId);
    FIELD(std::string, discordId);
    FIELD(int, limitUnlockChapter);              // campaign chapters that are open in this build
    FIELD(std::vector<UnitType>, unlockHeroes);  // heroes that are offered, in the order in which they are shown
    FIELD(int, mapSurvivalTest, -1);             // in a test build: the survival map, whatever the season says
    FIELD(bool, isTestServerLocal);
    FIELD(bool, canRemoteConfigEditor);
    FIELD(std::string, extensionEditorAuthToken);  // lets one device have several developer accounts
    FIELD(Ref<SceneObject>, logViewerGo);
    FIELD(Ref<SceneObject>, fpsGo);

    std::string ServerUrl() const;  // a route is appended to it
    const std::string& ClientKey() const { return OfProvider(clientKeys); }
    const std::string& WebClientId() const { return OfProvider(webClientIds); }
    const std::string& MediationAppId() const { return OfProvider(mediationAppKeys); }
    const std::string& AttributionDevKey() const { return OfProvider(attributionDevKeys); }
    const std::string& AttributionAppId() const { return OfProvider(attributionAppIds); }
    bool IgnoreWatchAds() const { return buildSetup.isTest && buildSetup.ignoreWatchAds; }
    void SetIsTest(bool isTest) { buildSetup.isTest = isTest; }
    int GameVersion() const { return buildSetup.versionCode; }
    int TestVersion() const { return buildSetup.testVersion; }
    bool IsTestAnalytics() const;  // nothing that developers do is counted
    static bool IsAndroid() { return true; }
    static bool IsIOS() { return false; }
    static bool IsPremium();
    static bool IsNetworkAvailable();

    void SetShowLog(bool showLog);     // logging, log viewer and frame counter
    void SetShowReport(bool showLog);  // the log viewer alone

    // ---- the game's time

    float TimeScale() const { return float(Clock::scale); }
    void SetTimeScale(float timeScale);
    bool IsPause() const { return TimeScale() <= 0; }
    // The game goes on when everybody who paused it has ended that, or is gone.
    void SetIsPause(bool isPause, Component& by);

    void InvokeTimeNewDay();  // posts NewDay when the game day has ended, and again after each further one
    bool TakeNewDay() { return std::exchange(hasNewDay, false); }  // whether one has begun since the last call
    void SyncTime();                                               // asks the server for the time, unless it has told it

    // ---- scenes

    void LoadScene(bool isFirst);        // the menu, or the tutorial for who has yet to play it
    void ReloadGame(bool canLoadStart);  // after a new day or a new save; true reopens the first scene, ending any battle

    // ---- links

    std::string StoreLink() const;
    void OpenFacebookFanpage();
    void OpenFacebookGroup();
    void OpenTwitter();
    void OpenDiscord();
    void OpenEmailSupport();

    // False, with the question to update, when this version is too old.
    bool CheckCanPlayGame();
    bool CheckCanPlayFeature();

    // ---- purchases: PurchaseCompletion.cpp

    void HandlePurchaseCompleted(const StoreTransaction& transaction);
    void PurchaseFailedHandler(const StoreProduct& product, const std::string& message);

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;
    void OnPause(Hook) override;
    void OnResume(Hook) override;

private:
    const std::string& OfProvider(const Texts& texts) const { return texts.at(size_t(buildSetup.gameProviderType)); }
    void Resume();
    void IENewDay();
    bool CheckVersion(int required, std::string VersionUpdateRemoteConfig::*name);
    void OpenStore();
    void OpenLink(const std::string& link, const std::string& linkBackup);
    Routine OpenBackup(std::string link);
    void HandleOnShowLoading();
    void HandleOnHideLoading();

    float timeScaleCache = 1;  // for the end of the pause
    Refs<Component> pausedBy;
    bool isPaused = false;                // by them
    int64_t timeNewDay = 0;               // when the day ends at whose end NewDay is posted
    bool hasNewDay = false;               // it was posted, and may not have been heard
    int64_t timeCacheRefresh = 0;         // records are refreshed when the player returns later than this
    int64_t timeEndOfDayPrevSeconds = 0;  // of the day on which the player left
    bool canOpenBackup = false;
    Routine backup;
};
