// The root of the application, alive for the whole run. It holds the build's settings, the game clock and the pause, and loads
// the first scene. StartUp.cpp has the start sequence, GameDay the start of a new day.
#pragma once
#include <deque>

#include "engine/services/BrowserSignIn.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/platform/BuildSetup.hpp"
#include "game/core/time/TimeManager.hpp"

struct StoreProduct;
struct StoreTransaction;
struct VersionUpdateRemoteConfig;

struct COMPONENT_BASE(GameSetup, SceneSingleton<GameSetup>) {
    static TimeManager& Time();  // the clock for daily resets, events and offers; works without a GameSetup, too
    static bool IsTest();        // false without a GameSetup
    static int OpenChapters();   // number of campaign chapters in this build; 1 without a GameSetup

    // ---- settings, from the start scene

    FIELD(BuildSetup, buildSetup);
    FIELD(int64_t, timeSecondsInDay, 86400);  // length of a game day until the server has sent its own; tests shorten the day
    // One text for each GameProviderType.
    using Texts = std::vector<std::string>;
    FIELD(Texts, serverUrlProductions);  // an empty address selects the built-in local server
    FIELD(Texts, serverUrlSandboxs);
    FIELD(Texts, serverUrlLocals);
    FIELD(Texts, clientKeys);
    FIELD(Texts, webClientIds);
    FIELD(BrowserSignIn::Provider, webSignIn);  // if its addresses are empty, a local stand-in signs the player in
    FIELD(Texts, mediationAppKeys);
    FIELD(Texts, attributionDevKeys);
    FIELD(Texts, attributionAppIds);
    FIELD(std::string, emailSupport);
    FIELD(bool, hasStorePage);  // whether a store page lets players rate and update the game
    FIELD(std::string, fanpageId);
    FIELD(std::string, groupId);
    FIELD(std::string, twitterId);
    FIELD(std::string, discordId);
    FIELD(int, limitUnlockChapter);                // read it with OpenChapters
    FIELD(std::vector<UnitType>, unlockHeroes);    // heroes on offer, in display order
    FIELD(int, mapSurvivalTest, -1);               // survival map of a test build, instead of the season's
    FIELD(bool, isTestServerLocal);                // test builds use serverUrlLocals, not serverUrlSandboxs
    FIELD(bool, canRemoteConfigEditor);            // test builds read remote configuration from a content file
    FIELD(std::string, extensionEditorAuthToken);  // added to a developer's token, so that a device can have several accounts
    FIELD(Ref<SceneObject>, logViewerGo);
    FIELD(Ref<SceneObject>, fpsGo);

    std::string ServerUrl() const;  // the game server's address, to which a route is appended
    const std::string& ClientKey() const { return OfProvider(clientKeys); }
    const std::string& WebClientId() const { return OfProvider(webClientIds); }
    const std::string& MediationAppId() const { return OfProvider(mediationAppKeys); }
    const std::string& AttributionDevKey() const { return OfProvider(attributionDevKeys); }
    const std::string& AttributionAppId() const { return OfProvider(attributionAppIds); }
    bool IgnoreWatchAds() const { return buildSetup.isTest && buildSetup.ignoreWatchAds; }
    void SetIsTest(bool isTest) { buildSetup.isTest = isTest; }
    int GameVersion() const { return buildSetup.versionCode; }
    int TestVersion() const { return buildSetup.testVersion; }
    bool IsTestAnalytics() const;             // true for developers, whose events are not sent
    static bool IsAndroid() { return true; }  // only chooses the message for a failed sign-in
    static bool IsIOS() { return false; }
    static bool IsPremium();
    static bool IsNetworkAvailable();

    void SetShowLog(bool showLog);     // switches logging, log viewer and frame counter
    void SetShowReport(bool showLog);  // switches the log viewer only

    // ---- the game's time

    static float TimeScale() { return float(Clock::scale); }
    static void SetTimeScale(float timeScale);
    static bool IsPause() { return TimeScale() <= 0; }
    // The game goes on once every component that paused it has called this with false or is destroyed. Does nothing without a
    // GameSetup.
    static void SetIsPause(bool isPause, Component& by);

    // ---- scenes

    void LoadScene(bool isFirst);        // loads the menu, or the tutorial if not completed; isFirst: the menu waits for a tap
    void ReloadGame(bool canLoadStart);  // after a new day or a restore; true also ends any battle and reopens the first scene

    // ---- links

    std::string StoreLink() const;
    void OpenFacebookFanpage();
    void OpenFacebookGroup();
    void OpenTwitter();
    void OpenDiscord();
    void OpenEmailSupport();

    // False when this version is too old; the player is then asked to update.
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
    bool CheckVersion(int required, std::string VersionUpdateRemoteConfig::* name);
    void OpenStore();
    void OpenLink(const std::string& link, const std::string& linkBackup);
    Routine OpenBackup(std::string link);
    void HandleOnShowLoading();
    void HandleOnHideLoading();

    float timeScaleCache = 1;  // the time scale to return to after a pause
    Refs<Component> pausedBy;
    bool isPaused = false;  // whether a component in pausedBy pauses the game
    bool canOpenBackup = false;
    std::deque<std::shared_ptr<const void>> serverWaits;  // keep the loading indicator until the server has answered
    Routine backup;
};
