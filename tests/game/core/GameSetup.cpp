/*
 * Drives a started game through midnight, absences, pauses, links and version checks. The cases
 * about the calendar place the game at a chosen second of day 20000 and then move Clock::real,
 * which the date follows, or Clock::now, which the date ignores. Listeners and openers capture
 * nothing and write to static variables, so these are cleared at the start of their case. Where a
 * subcase is used, it sets up the situation and the expected result, and shared code after it does
 * the checking.
 */
#include "game/core/GameSetup.hpp"

#include "engine/app/Harness.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/WallClock.hpp"
#include "game/core/time/GameDay.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/StartedGame.hpp"

static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }
static constexpr int64_t day = 86400, hour = 3600;

// Sets the clock to `ofDay` seconds after midnight.
static void SetTime(int64_t ofDay) {
    // A new manager forgets the earlier time, so the same case can set the clock whatever the
    // started game has synced before.
    GameSetup::Time() = TimeManager();
    GameSetup::Time().Setup(20000 * day + ofDay, true, day);
    GameDay::Instance()->InvokeTimeNewDay();
}

TEST_CASE("Who returns late finds records refreshed, and on another day a fresh menu") {
    StartedGame game;
    World::Run(5);
    // Without changes the player is away from 10:00 to 15:00. These five hours are too short for a
    // refresh, while the six and a half hours until 16:30 are enough.
    int64_t leaves = 10 * hour, returns = 15 * hour;
    bool isRefreshed = false, isReloaded = false;
    SUBCASE("soon") {}
    SUBCASE("after six hours") {
        returns = 16 * hour + 1800;
        isRefreshed = true;
    }
    // From 20:00 to 23:59:59 is just under four hours and stays within the day, so nothing
    // happens.
    SUBCASE("late on the same day") {
        leaves = 20 * hour;
        returns = day - 1;
    }
    // From 20:00 to 00:30 is four and a half hours, less than the five that change nothing above.
    // Here it is the passing of midnight that counts, and it also reloads the menu.
    SUBCASE("on the next day") {
        leaves = 20 * hour;
        returns = day + 1800;
        isRefreshed = isReloaded = true;
    }
    SetTime(leaves);
    World::Pause(true);
    Settings().isFirstSetup = false;  // becomes true when the game refreshes its data
    // Time goes on while the game is paused, so the date moves without a single tick of the game.
    Clock::real += double(returns - leaves);
    World::Pause(false);
    CHECK(Settings().isFirstSetup == isRefreshed);
    CHECK(Scenes::IsLoading() == isReloaded);
    // A reload fetches the remote values anew, so they are not there yet at this moment. After the
    // short run below they are back in either case.
    CHECK(GameRemoteConfig::Instance().IsSyncData() == !isReloaded);
    World::Run(1);
    CHECK(Scenes::Active() == "MenuScene");
    CHECK(PanelLoading::Instance()->IsLoadingShowing());  // nobody has pressed Play yet
    CHECK(GameRemoteConfig::Instance().IsSyncData());
}

TEST_CASE("A clock that has lost its battery counts as none") {
    auto date = std::exchange(WallClock::fixedStart, 3600);  // a date in 1970
    {
        StartedGame game;
        ExpectedLog log;
        World::Run(5);
        CHECK(Scenes::Active() == "MenuScene");
        // The game still reaches its menu, but does not take the 1970 date for a synced time.
        CHECK(!GameSetup::Time().IsSyncedTime());
    }
    // Put back after the block has ended the game, since the start value is static and would carry
    // over to later cases.
    WallClock::fixedStart = date;
}

TEST_CASE("Each new day is told once, when it has begun") {
    StartedGame game;
    World::Run(5);
    static std::vector<int64_t> told;
    told.clear();
    EventDispatcher::Instance()->RegisterListener(
        EventID::NewDay, [](Component*, const std::any&) { told.push_back(GameSetup::Time().NowInSeconds() - 20000 * day); });
    // Moves both clocks by the same amount and gives the game one tick to notice it.
    auto pass = [](double time) {
        Clock::now += time;
        Clock::real += time;
        World::Tick();
    };
    SetTime(day - 10);
    World::Tick();
    // Ends half a second before midnight, so the day must not have been told yet.
    pass(9.5);
    CHECK(told.empty());
    game.Setup().SetTimeScale(0);  // pauses the game, while the day goes on
    // Crosses midnight at a time scale of 0.
    pass(1);
    game.Setup().SetTimeScale(1);
    World::Run(2);
    // Stops about 17 seconds before the second midnight. The 20 seconds added to Clock::now alone
    // would cross it if the day followed game time.
    pass(day - 20);
    Clock::now += 20;  // a faster game does not reach the next day earlier
    World::Tick();
    // The recorded second is exactly midnight, so the event came within the first second of the
    // new day, and came once.
    CHECK(told == std::vector<int64_t>{day});
    pass(20);
    World::Run(1);
    CHECK(told.size() == 2);
}

TEST_CASE("A new day refills whatever the player is busy with, and takes him out of no battle") {
    StartedGame game;
    World::Run(5);
    SetTime(day - 10);
    PlayerSave().RefreshData();
    // Emptied after the refresh, so that a later 3 can come only from the new day.
    PlayerSave().CurrencyRoammingData().towerKey = 0;
    std::string place = "MenuScene";
    SUBCASE("a screen") { MenuManager::Instance()->ShowPanel(PanelType::PanelHero); }
    SUBCASE("a battle") { place = "BattleScene"; }
    if (place == "BattleScene") PanelLoading::Instance()->LoadScene(place);
    World::Run(5);
    CHECK(PlayerSave().CurrencyRoammingData().towerKey == 0);
    World::Pause(true);  // the player switches to another window for a moment
    // The clock was set ten seconds before midnight, so skipping ten more is sure to cross it.
    Clock::real += 10;
    World::Pause(false);
    World::Run(5);
    // The new day leaves the player where he is, unlike the return on another day in the first
    // case, which loads the menu again.
    CHECK(Scenes::Active() == place);
    CHECK(PlayerSave().CurrencyRoammingData().towerKey == 3);
}

TEST_CASE("The server is asked for the time until it answers, and open screens then begin the day") {
    StartedGame game;
    World::Run(5);
    static int days;
    days = 0;
    EventDispatcher::Instance()->RegisterListener(EventID::NewDay, [](Component*, const std::any&) { days++; });
    GameSetup::Time() = TimeManager();  // a clock that has not been set yet, as before the server's first answer
    GameClient::Instance().SetCanRequest(false);
    World::Pause(true);
    World::Pause(false);
    World::Run(70);
    CHECK(!GameSetup::Time().IsSyncedTime());
    GameClient::Instance().SetCanRequest(true);
    // The failed attempts lie behind, so an answer within this run shows that the game kept
    // asking. It must lead to a single NewDay.
    World::Run(61);
    CHECK(GameSetup::Time().IsSyncedTime());
    CHECK(days == 1);
}

// Has no behaviour of its own and serves as an owner of a pause.
struct COMPONENT_BASE(PanelProbe, Component) {};

TEST_CASE("The game stands still until everybody who paused it has ended that") {
    StartedGame game;
    GameSetup& setup = game.Setup();
    SceneObject& screens = SceneObject::Make("Screens");
    Component &first = screens.Add<PanelProbe>(), &second = SceneObject::Make("Second").Add<PanelProbe>();
    setup.SetTimeScale(2);
    setup.SetIsPause(true, first);
    // A second pause by the same owner does not add up, as a single release below is enough to end
    // it.
    setup.SetIsPause(true, first);
    setup.SetIsPause(true, second);
    CHECK(setup.IsPause());
    setup.SetIsPause(false, first);
    CHECK(setup.IsPause());
    SUBCASE("by its own word") { setup.SetIsPause(false, second); }
    SUBCASE("or by going away") {
        second.Object().Destroy();
        // Gives the game a tick to drop the pause of an owner that no longer exists.
        World::Tick();
    }
    // The scale of 2 that was set before the pauses comes back, not the normal 1.
    CHECK(setup.TimeScale() == 2);
    setup.SetTimeScale(0);
    // The first owner holds no pause any more, but ending one still lifts a scale of 0 to 1.
    setup.SetIsPause(false, first);
    CHECK(setup.TimeScale() == 1);
}

TEST_CASE("Links open in their app, or else on the web") {
    StartedGame game;
    World::Run(1);
    static std::string opened;
    opened.clear();
    // Reports success for whatever address it gets, so the result cannot tell the game whether an
    // app has opened. What differs between the first two subcases is the pause.
    Device::linkOpener = [](const std::string& address) {
        opened += address + " ";
        return true;
    };
    GameSetup& setup = game.Setup();
    // Contains a space and an ampersand, which have to arrive as %20 and %26 in the address.
    setup.fanpageId = "a b&c";
    setup.twitterId = "duskroad";
    std::string expected;
    SUBCASE("with the app") {
        setup.OpenFacebookFanpage();
        // Stands for the app coming to the front. The game then does not open the web address.
        World::Pause(true);
        World::Pause(false);
        expected = "fb://page/a%20b%26c ";
    }
    SUBCASE("without it") {
        setup.OpenFacebookFanpage();
        expected = "fb://page/a%20b%26c https://www.facebook.com/a%20b%26c ";
    }
    // The second link replaces the first one's pending web address, so just Twitter's follows.
    SUBCASE("and only the last one") {
        setup.OpenFacebookFanpage();
        setup.OpenTwitter();
        expected = "fb://page/a%20b%26c twitter://user?screen_name=duskroad https://twitter.com/duskroad ";
    }
    SUBCASE("mail from a player") {
        Settings().SetUserName("Ann & Bob?");
        setup.OpenEmailSupport();
        expected = "mailto:support@example.org?subject=Game_Ann%20%26%20Bob%3F ";
    }
    SUBCASE("mail from somebody") {
        setup.OpenEmailSupport();
        expected = "mailto:support@example.org?subject=Game ";
    }
    World::Run(1);
    Device::linkOpener = nullptr;
    CHECK(opened == expected);
}

TEST_CASE("A version that is too old has to be updated") {
    TestFiles files(
        {{"Data/RemoteConfiguration.txt",
          R"({new_version_update="{\"version_game\": 12, \"version_game_name\": \"1.2\", \"version_feature\": 13}"})"}});
    StartedGame game;
    game.Setup().buildSetup.versionCode = 11;
    World::Run(5);
    CHECK(!game.Setup().CheckCanPlayGame());
    // The same configuration now lets version 12 play, as the limit itself is included. The
    // feature needs 13 and stays closed.
    game.Setup().buildSetup.versionCode = 12;
    CHECK(game.Setup().CheckCanPlayGame());
    CHECK(!game.Setup().CheckCanPlayFeature());
}

TEST_CASE("The menu tells the player that the save was damaged") {
    // Plain text under the name of the database makes it unreadable as one.
    TestFiles files{{"preferences.db", "no database at all, but quite some text"}};
    Harness play;
    StartedGame game;
    {
        // Expects the log messages of the opening within this block. Opening must still succeed
        // despite the damage, or the case ends here.
        ExpectedLog log;
        REQUIRE(PreferenceStore::Open(files.Folder()));
    }
    game.Setup().buildSetup.skipTutorial = true;
    play.Run(2);
    PanelLoading::Instance()->LoadScene("MenuScene");  // skips "tap to play"
    play.Run(2);
    CHECK(MenuManager::Instance()->IsShowing(PanelType::PopupMessage));
    play.SavePictures("SaveDamaged");
}
