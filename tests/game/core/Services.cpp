// The game with its external services.
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/local/LocalPlatform.hpp"
#include "engine/services/local/LocalWebSignIn.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/shop/FlashSaleData.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/platform/GameLogin.hpp"
#include "game/core/platform/VersionUpdateRemoteConfig.hpp"
#include "game/items/BaseItem.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "tests/support/StartedGame.hpp"

TEST_CASE("Remote values hold once they are fetched, if they fit") {
    // The text stands in for the service's answer. Objects and lists are given as quoted JSON
    // inside a value and are parsed when they are asked for.
    TestFiles files(
        {{"Data/RemoteConfiguration.txt",
          R"({yes=true seven=7 half=0.5 word=abc empty="" list="[1, 2]" nothing="null" place="{\"stage\": 4}" faulty="{\"stage\": 4, \"map\": \"x\"}"})"}});
    StartedGame game;
    GameRemoteConfig& config = GameRemoteConfig::Instance();
    // Nothing is fetched before the game runs, so the caller's default is returned.
    CHECK(config.GetValue("seven", 1) == 1);
    World::Run(5);
    CHECK(config.GetValue("yes", false));
    CHECK(config.GetValue("seven", 1) == 7);
    CHECK(config.GetValue("half", 0.f) == 0.5f);
    // A word does not fit an int, so the default is used. The same goes for the missing key and
    // for "null" below.
    CHECK(config.GetValue("word", 1) == 1);
    CHECK(config.GetValue("empty", 1) == 1);
    CHECK(config.GetValue("missing", 1) == 1);
    CHECK(config.GetValue("list", std::vector<int>()) == std::vector<int>{1, 2});
    CHECK(config.GetValue("nothing", 1) == 1);
    const MapUnlockRequirement own{1, ChapterMode::Hard, 7};
    // The remote object gives only the stage. Its other fields take the type's own defaults, map 0
    // and Normal, and not those of the default passed in, which has map 1 and Hard.
    CHECK(ToJson(config.GetValue("place", own)) == ToJson(MapUnlockRequirement{0, ChapterMode::Normal, 4}));
    // One field that does not fit rejects the whole object: the stage of 4 is readable, but the
    // result is the default's 7.
    CHECK(config.GetValue("faulty", own).unlockStage == 7);
    CHECK(!config.GetValue<std::shared_ptr<VersionUpdateRemoteConfig>>("seven", nullptr));
    // Reloading drops the values at once, so defaults are returned until the next answer. A plain
    // fetch, as tried further down, keeps the old values if it fails.
    config.ReloadDataAsync();
    CHECK(config.GetValue("seven", 1) == 1);
    World::Run(1);
    CHECK(config.GetValue("seven", 1) == 7);
    RemoteConfiguration::address = "http://127.0.0.1:1/";  // where nobody answers
    config.FetchDataAsync();
    World::Run(1);
    CHECK(config.GetValue("seven", 1) == 7);
}

TEST_CASE("Remote configuration moves timed offers") {
    TestFiles files({{"Data/RemoteConfiguration.txt",
                      R"({home_bundle_ul_longer="{\"map\": 0, \"mode\": 0, \"stage\": 0, \"time\": 7200}"
                          home_bundle_ul_earlier="{\"stage\": 4}" home_bundle_ul_kept="null"})"}});
    StartedGame game;
    World::Run(5);
    const MapUnlockRequirement own{2, ChapterMode::Hard, 5, 60}, before{1, ChapterMode::Normal, 9};
    // The offer starts with a time of 100. A stage of 0 changes just the time, to 7200, and keeps
    // the earlier remote requirement. Stage 4 without a time replaces the requirement and keeps
    // 100. A "null" changes nothing. With no key at all, the offer returns to its own requirement
    // and that one's time of 60.
    struct {
        const char* title;
        MapUnlockRequirement opens;
        int64_t time;
    } cases[] = {
        {"longer", before, 7200}, {"earlier", {0, ChapterMode::Normal, 4}, 100}, {"kept", before, 100}, {"missing", own, 60}};
    for (const auto& each : cases) {
        // Names the row in the message if a check fails.
        CAPTURE(each.title);
        FlashSaleData offer;
        // The title is the end of the remote key, so "longer" reads home_bundle_ul_longer.
        offer.titleKey = each.title;
        offer.time = 100;
        offer.mapUnlockRequirement = own;
        offer.mapUnlockRequireRemote = before;
        // Has to come after the fields are set, since it works out the requirement and the time
        // from them.
        offer.RefreshData();
        CHECK(ToJson(offer.MapUnlockRequirement()) == ToJson(each.opens));
        CHECK(offer.time == each.time);
    }
}

TEST_CASE("The packaged configuration of a test build replaces the service, and a key that it lacks is logged") {
    TestFiles files({{"Data/RemoteConfiguration.txt", "{seven=7 eight=8}"}, {"Data/Override.txt", "{seven=70}"}});
    StartedGame game;
    World::Run(5);
    game.Setup().SetShowLog(true);
    ExpectedLog log;  // must be created after the log viewer, which replaces the listener
    // The test mode, the permission and the path are set before the reload, which is where they
    // take effect.
    game.Setup().SetIsTest(true);
    game.Setup().canRemoteConfigEditor = true;
    game.Setup().buildSetup.remoteConfig = "Data/Override.txt";
    GameRemoteConfig& config = GameRemoteConfig::Instance();
    config.ReloadDataAsync();
    World::Run(1);
    CHECK(config.GetValue("seven", 1) == 70);
    // The service does have eight=8, but the packaged file replaces its values as a whole and is
    // not merged with them. The default is returned and the key is logged.
    CHECK(config.GetValue("eight", 1) == 1);
    CHECK(log.Has("has no key \"eight\""));
    // The configuration is reached through a shared instance, so the replaced values are dropped
    // at the end.
    config.ClearDataCache();
}

TEST_CASE("Signing in ends in one answer") {
    // The games service is tried first, and the web after its refusal if the remote value allows
    // it. The defaults describe a refusal with no web to turn to.
    bool isAllowed = false, isRefused = true;
    std::string error, expected = "failed";
    SUBCASE("of the games service") {
        // The games service gives no account in its answer, so nothing follows "in with ".
        isRefused = false;
        expected = "in with ";
    }
    SUBCASE("refused") {}
    SUBCASE("of the web instead") {
        isAllowed = true;
        expected = "in with player@localhost";
    }
    SUBCASE("refused by both") {
        isAllowed = true;
        error = "closed";
    }
    // Doubled braces are literal ones for fmt, which gives {can_login_google=true} or the same
    // with false.
    TestFiles files({{"Data/RemoteConfiguration.txt", fmt::format("{{can_login_google={}}}", isAllowed)}});
    StartedGame game;
    World::Run(5);
    LocalPlatform platform;
    LocalWebSignIn web;
    Services::platform = platform;
    Services::webSignIn = web;
    platform.isRefused = isRefused;
    web.error = error;
    static std::string heard;
    heard.clear();
    GameLogin::UserLoginSucceeded += [](const LoginUserInfo& info) { heard += "in with " + info.account; };
    GameLogin::UserLoginFailed += [] { heard += "failed"; };
    // Taking the notes also empties them, so the count of "login" below concerns this attempt
    // alone.
    game.analytics.Take();
    GameLogin::Login();
    World::Run(1);
    // Comparing the whole text also catches a second answer, such as a failure followed by a
    // success.
    CHECK(heard == expected);
    // There is a local user only if the games service accepted. Signing in on the web succeeds
    // without one.
    CHECK((GameLogin::LocalUser() != nullptr) == !isRefused);
    CHECK((game.analytics.Count("login") > 0) == (expected != "failed"));
}

TEST_CASE("Analytics hear what the game tells them") {
    StartedGame game;
    World::Run(5);
    // Map 1 and stage 5 appear in the expected notes as the single number 1005.
    BattleStartData::Instance().SetStageID(5);
    BattleStartData::Instance().SetMapID(1);
    game.analytics.Take();
    std::vector<std::shared_ptr<BaseItem>> worn = {std::make_shared<BaseItem>(15401, 1, ItemType::Equipment, 3, 0)};
    using G = GameAnalytics;
    // Pairs a call with the notes it should leave. The calls are plain function pointers, so their
    // lambdas cannot capture anything.
    struct Case {
        void (*tell)();
        const char* told;
    };
    // The currency rows pass the balance before and after: 100 to 100 leaves no note, 100 to 40 is
    // spending 60, and 0.5 to 3 is earning 2.5, told as 2. The last row sets its flag back to
    // false itself, because BattleInfo is still to be noted after the loop.
    for (const auto& [tell, told] : {
             Case{[] { G::LogCurrencyChange("gem", "shop", 100, 100); }, ""},
             Case{[] { G::LogCurrencyChange("gem", "shop", 100, 40); },
                  "spend_currency source=shop virtual_currency_name=gem value=60"},
             Case{[] { G::LogCurrencyChange("gem", "shop", 0.5f, 3); },
                  "earn_currency source=shop virtual_currency_name=gem value=2"},
             Case{[] { G::AdsComplete("shop", AdsPlacementType::MainMenu2); },
                  "ads_complete content_type=shop placement_type=7, ads_complete_07, (complete location=07 type=shop)"},
             Case{[] { G::LevelEnd(GameMode::Campaign, BattleResultType::Lose, 0, 4, 2, 0, 99); },
                  "level_end level=1005 level_mode=campaign success=False stage_id=1005 result=0 battle_id=99 star=0 kill=4 "
                  "wave=2 "
                  "rank=0, campaign_end stage_id=0_1005"},
             Case{[] { G::LevelUnlock(GameMode::Campaign, 1, 99); },
                  "level_unlocked stage_id=1005 number=1 battle_id=99, (level_unlocked_1005), (level_unlocked stage_id=1005), "
                  "campaign_unlock stage_id=1005"},
             Case{[] { G::TutorialStep(3); },
                  "tutorial_step step=3, tutorial_step_03, (tutorial_step_03), (tutorial_step step=3)"},
             Case{[] { G::SenAdsRevenue({"net", "unit", 0.5}); },
                  "ad_revenue_sdk level=00 level_mode=campaign ad_format=unit value=0.5 currency=USD, "
                  "(net 0.5 USD ad_unit=unit stage_current=0)"},
             Case{[] { G::SetCanLogEvent(true), G::ButtonClick("main_menu", "shop"), G::SetCanLogEvent(false); }, ""},
         }) {
        tell();
        CHECK(game.analytics.Take() == told);
    }
    // One weapon is worn and two skills are given, so the other equipment and the last two of the
    // four skill places are told as -1.
    G::BattleInfo(99, 0, 12, worn, {4, 2});
    CHECK(game.analytics.Take() ==
          "battle_info battle_id=99 hero_id=0 hero_level=12 weapon_id=15401 helmet_id=-1 armor_id=-1 boost_id=-1 amulet_id=-1 "
          "ring_id=-1 skill_0_id=4 skill_1_id=2 skill_2_id=-1 skill_3_id=-1");
}

TEST_CASE("The social network is told of each start, once it is ready") {
    // Keeps the completion instead of calling it, so the test decides when the network is ready.
    // It counts as initialized from its first activation on.
    struct CountingNetwork : SocialNetwork {
        Action<> complete;
        int activations = 0;
        bool IsInitialized() const override { return activations > 0; }
        void Start(Action<> onComplete) override { complete = std::move(onComplete); }
        void ActivateApp() override { activations++; }
    } network;
    StartedGame game;
    // Set before the first run, in which the game starts the network.
    Services::social = network;
    World::Run(1);
    CHECK(network.activations == 0);
    // Completing the start brings the first activation. Init then finds the network initialized
    // and activates it again without waiting, which makes two.
    network.complete();
    GameAnalytics::Init(false);
    CHECK(network.activations == 2);
}
