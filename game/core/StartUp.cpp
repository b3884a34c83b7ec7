// The start sequence: one step per frame, so that the loading screen keeps moving while the services start.
#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/DeviceUtility.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/time/GameDay.hpp"
#include "game/devtools/UICheat.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/services/GameServicesWrapper.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "game/shop/purchases/GameIAP.hpp"

// The user properties sent to analytics. Empty texts are not sent.
static constexpr struct {
    const char* name;
    // A function instead of a value, because the table exists before any save is loaded; each text
    // is made only when it is sent.
    std::string (*value)();
} properties[] = {
    {"day_playing", [] { return std::to_string(PlayerSave().AnalyticsRoamingData().dayPlaying); }},
    {"day_realtime_playing", [] { return fmt::format("{}", PlayerSave().AnalyticsRoamingData().TimePlayingToDay()); }},
    {"stage_current", [] { return std::to_string(GameAnalytics::FurthestStageId()); }},
    {"gem", [] { return std::to_string(PlayerSave().CurrencyRoammingData().gem); }},
    {"coin", [] { return std::to_string(PlayerSave().CurrencyRoammingData().gold); }},
    {"stamina", [] { return std::to_string(PlayerSave().CurrencyRoammingData().stamina); }},
    {"normal_ticket", [] { return std::to_string(PlayerSave().CurrencyRoammingData().normalTicket); }},
    {"premium_ticket", [] { return std::to_string(PlayerSave().CurrencyRoammingData().premiumTicket); }},
    {"skull_ticket", [] { return std::to_string(PlayerSave().CurrencyRoammingData().skullTicket); }},
    {"tower_key", [] { return std::to_string(PlayerSave().CurrencyRoammingData().towerKey); }},
    {"total_purchase", [] { return fmt::format("{}", PlayerSave().ShopRoamingData().GetEstTotalPurchase()); }},
    {"glory_badge", [] { return std::to_string(PlayerSave().CurrencyRoammingData().gloryBadge); }},
    {"arena_coin", [] { return std::to_string(PlayerSave().CurrencyRoammingData().arenaCoin); }},
    {"account_level", [] { return std::to_string(PlayerSave().AccountRoamingData().level); }},
    {"user_id", [] { return GameAnalytics::HashOf(PlayerSave().SettingRoammingData().authToken); }},
    {"power",
     [] {
         // Without a positive power the text is empty, which keeps the property from being sent.
         int64_t power = PlayerSave().AccountRoamingData().lastPower;
         return power > 0 ? std::to_string(power) : std::string();
     }},
    {"device_id", [] { return Device::Id(); }},
    {"ult_equipment", [] { return std::to_string(PlayerSave().AccessoryRoamingData().GetGradeCache(GradeType::Ultimate)); }},
    {"legend_equipment", [] { return std::to_string(PlayerSave().AccessoryRoamingData().GetGradeCache(GradeType::Legendary)); }},
};

struct COMPONENT(StartUp, Component) {
    void OnStart(Hook) override { Run(); }

private:
    // Set by the platform's callback, or directly if there is no platform, and polled by Run.
    bool isPlatformReady = false;
    void HandlePlatformReady() { isPlatformReady = true; }

    // A coroutine that gives control back at each co_await. The first part, up to LoadScene,
    // prepares what the first scene needs; the rest runs while that scene is loading or already in
    // use. Steps that read PlayerSave must stay behind the two loading steps.
    Routine Run() {
        co_await NextFrame();
        PrefsRoamingData::LoadAndSetData();
        co_await NextFrame();
        BaseRoamingData::LoadAndSetData();
        UICheat::CheckAndInstanceCheat(SceneObject::Root());
        co_await NextFrame();
        // This wait has no time limit, unlike the two further down: the start does not go on until
        // the instance exists.
        co_await Until([] { return GameServicesWrapper::IsValidInstance(); });

        if (Services::platform) Services::platform->Start({this, &StartUp::HandlePlatformReady});
        else isPlatformReady = true;
        // The platform gets at most three seconds of real time. After that the start continues
        // without its answer, and a late callback merely sets the flag.
        double latest = Clock::real + 3;
        co_await Until([&] { return isPlatformReady || Clock::real > latest; });

        GameIAP::Instance().Init();
        co_await EndOfFrame();
        DeviceUtility::ApplySettings();
        co_await EndOfFrame();

        // Needs the loaded save for the login token and the test flag, and must precede LoadScene,
        // which reads GameData.
        StartOnlineServices();
        co_await EndOfFrame();
        AdsManager::Instance().Init();
        co_await EndOfFrame();

        GameSetup::Instance()->LoadScene(true);
        co_await RealSeconds(1);  // not game time: the tutorial pauses the game while it loads
        AdsManager::Instance().LoadRewardAds();
        co_await RealSeconds(2);
        // The deadline is counted from here, so analytics has about eight seconds from the loading
        // of the scene, the two waits above included.
        latest = Clock::real + 5;
        co_await Until([&] { return GameAnalytics::Initialized || Clock::real > latest; });
        // If analytics is still not ready, this routine ends: it starts no remote configuration,
        // sends no user properties and does not report a first open. The flag for the first open
        // stays unchanged, so a later start can still report it.
        if (!GameAnalytics::Initialized) co_return;
        GameRemoteConfig::Instance().Init(true);
        for (const auto& [name, value] : properties) {
            // One property per frame spreads the cost of computing and logging them, as the player
            // may be in the menu or a battle by now.
            co_await NextFrame();
            if (std::string text = value(); !text.empty()) GameAnalytics::LogUserProperty(name, text);
        }
        ReportFirstOpen();
    }

    void StartOnlineServices() {
        Ref<GameSetup> setup = GameSetup::Instance();
        // Test builds keep the log viewer as SetShowLog left it. In other builds it appears only
        // for accounts marked as test accounts.
        if (!GameSetup::IsTest()) setup->SetShowReport(PlayerSave().AnalyticsRoamingData().isAccountTest);
        GameAnalytics::Init(setup->IsTestAnalytics());
        GameClient::Instance().Setup(PlayerSave().SettingRoammingData().authToken, setup->buildSetup.gameProviderType,
                                     setup->ClientKey());
        GameDay::Instance()->SyncTime();
        GameData::Instance().Init();
    }

    void ReportFirstOpen() {
        AnalyticsRoamingData& statistics = PlayerSave().AnalyticsRoamingData();
        // The flag is true once the first open has been reported, contrary to what its name
        // suggests. On the first run it is false, becomes true here and the report goes out; later
        // runs find true and return.
        if (std::exchange(statistics.isFirstOpen, true)) return;
        GameAnalytics::GameFirstOpen();
        // Stores the changed flag, without which the next start could report a first open again.
        statistics.SaveData(false, false);
    }
};
