/*
 * Runs the game's start under test services, lets world time pass, and reads the active scene, the
 * save and the analytics. Each test builds a StartedGame, changes its setup or services, and then
 * lets World::Run carry the start forward. Where a later start matters, one TestFiles folder
 * outlives several StartedGame objects, so the save passes from one to the next.
 */
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/local/LocalPlatform.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "tests/support/StartedGame.hpp"

TEST_CASE("The game starts, and starts again where the player left it") {
    TestFiles files{};
    {
        // The inner block ends this game before the second one is built. The folder is declared
        // outside it, so both games open the same save.
        StartedGame game;
        game.Setup().buildSetup.skipTutorial = false;
        REQUIRE(PreferenceStore::Open(files.Folder()));
        World::Run(1);
        CHECK(Scenes::Active() == "BattleScene");  // a new player starts in the tutorial
        CHECK(BattleStartData::Instance().StageID() == -1);
        CHECK(GameSetup::Time().IsSyncedTime());
        CHECK(Services::store->IsReady());
        CHECK(!GameRemoteConfig::Instance().IsSyncData());
        PlayerSave().SettingRoammingData().SetAuthToken("secret0");
        World::Run(4);
        CHECK(Services::video->IsReady());
        // The default is false, so a true here has to come from the fetched configuration, which
        // had not yet arrived after the first second.
        CHECK(GameRemoteConfig::Instance().GetValue("setting_code_enable", false));
        CHECK(game.analytics.Count("stage_current=0") == 1);
        CHECK(game.analytics.Count("device_id=" + Device::Id()) == 1);
        CHECK(game.analytics.Count("game_first_open") == 1);
        std::string told = game.analytics.Take();
        CHECK(told.find("user_id=") != told.npos);
        // The token set above is "secret0", so this would catch it anywhere in what was sent.
        CHECK(told.find("secret") == told.npos);

        PlayerSave().SettingRoammingData().completeTutorial = true;
        PlayerSave().SettingRoammingData().SetUserName("Ann");
        PlayerSave().SettingRoammingData().SaveData(false, true);
        World::Pause(true);
    }
    StartedGame game;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    World::Run(5);
    CHECK(Scenes::Active() == "MenuScene");
    CHECK(PlayerSave().SettingRoammingData().UserName() == "Ann");
    CHECK(game.analytics.Count("day_playing=1") == 1);
    CHECK(game.analytics.Count("game_first_open") == 0);
}

TEST_CASE("No service can stop the game from starting") {
    // Its Start drops the callback, so a start that waited for the platform's answer would hang
    // here.
    struct SilentPlatform : LocalPlatform {
        void Start(Action<>) override {}
    } platform;
    StartedGame game;
    Services::platform = platform;
    bool hasServer = true;
    // Being optional, the log can be created inside one subcase and still live until the end of
    // the test.
    std::optional<ExpectedLog> log;
    SUBCASE("without a server") {
        game.Setup().serverUrlProductions = {"http://127.0.0.1:1/"};
        RemoteConfiguration::address = "http://127.0.0.1:1/";
        hasServer = false;
        log.emplace();
    }
    SUBCASE("without analytics") { game.analytics.isAnswering = false; }
    SUBCASE("without any") {
        Services::store = nullptr;
        Services::video = nullptr;
        Services::platform = nullptr;
    }
    World::Run(4);
    CHECK(Scenes::Active() == "MenuScene");
    CHECK(GameSetup::Time().IsSyncedTime() == hasServer);
    World::Run(9);
    CHECK(GameRemoteConfig::Instance().IsSyncData() == (hasServer && game.analytics.isAnswering));
}

TEST_CASE("A save that a test build has played stays a tester's: ordinary starts show the log and send no analytics") {
    TestFiles files{};
    // The tester's start has to come first. With a fresh save, an ordinary start would leave no
    // mark for the second pass to find.
    for (bool isTest : {true, false}) {
        StartedGame game;
        game.Setup().SetIsTest(isTest);
        REQUIRE(PreferenceStore::Open(files.Folder()));
        World::Run(5);
        CHECK(game.Setup().logViewerGo->IsActive());
        CHECK(game.analytics.Count("day_playing=1") == 0);
        World::Pause(true);
    }
}
