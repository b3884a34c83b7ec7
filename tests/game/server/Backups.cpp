// Backup, restore, gift codes and the operator's tools, used through their screens, with working and faulty servers.
#include <chrono>

#include "engine/ui/TextField.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/GameDay.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/modes/CampaignPrefsData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/EventService.hpp"
#include "game/server/services/OperatorService.hpp"
#include "game/server/services/ParamBackupData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/OnlineGame.hpp"

namespace {
// Plays the settings screens as a user would, by pressing buttons and reading labels. The helpers
// reach the save through the game at each call, because a restore or an operator's "Load" puts
// other data in place.
class SettingsUser : public OnlineGame {
public:
    using OnlineGame::OnlineGame;

    Amount& Gems() { return (*this)->CurrencyRoammingData().gem; }
    // Marks the first stages as won and does nothing else; rewards and unlocks do not follow from
    // it. Eight is the count that allows a backup.
    void WinStages(int count) {
        CampaignModeUserData& mode = (*this)->CampaignRoamingData().GetOrCreateMap(0).GetOrCreateChapterMode(ChapterMode::Normal);
        for (int stage = 0; stage < count; stage++) mode.GetStage(stage).isComplete = true;
    }
    void BecomeOperator() {
        game.Setup().buildSetup.isTest = true;
        DataUtility::AddData(BaseItem(1, ItemType::UnlockOperator), "test", true);
    }
    void Press(std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) {
            // REQUIRE ends the test at the first button that cannot be pressed and names it. The
            // half second afterwards lets the screen react before the next button is looked for.
            REQUIRE_MESSAGE(play.Press(button), std::string(button));
            play.Run(0.5);
        }
    }
    void InSettings(std::initializer_list<const char*> buttons) {
        play.Run(3);  // waits until earlier toasts have faded
        // Closing everything first makes each path start from the same screen, whatever the
        // previous step left open.
        MenuManager::Instance()->CloseAllMenu();
        MenuManager::Instance()->ShowPanel(PanelType::PopupSetting);
        play.Run(0.5);
        Press(buttons);
    }
    void Type(const char* field, const std::string& text) {
        MenuManager::Instance()->GetPanelTop()->Object().Find(field)->Get<TextField>()->SetValue(text);
    }
    void Redeem(const std::string& code) {
        InSettings({"buttonCode"});
        Type("inputField", code);
        Press({"buttonFree"});
    }
    bool Sees(const std::string& text) {
        // Searches the whole scene, so the text may stand on any panel, but it must match
        // completely and its label must be active.
        for (Label& label : SceneObject::Root().GetAllInChildren<Label>())
            if (label.IsActive() && label.text == text) return true;
        return false;
    }
    // A message alone is not enough: the loading panel must be gone too, or the player would be
    // stuck behind it.
    bool IsTold(const char* term) { return Sees(GameLocalize::GetText(term)) && !PanelLoading::Instance()->IsLoadingShowing(); }
    // Backs up a copy of the running save as that of another player.
    std::string AddOtherPlayer(int gems) {
        // The detour through JSON makes an independent copy, so the new token and gems do not
        // touch the running save.
        auto other = BaseRoamingData::ParseDataJson((*this)->GetDataJson());
        other->SettingRoammingData().authToken = "other0";
        other->CurrencyRoammingData().gem = gems;
        // The backup is sent under the other player's token. The player's own token is put back
        // once the outcome has been checked, or later requests would go out as the other player.
        GameClient::Instance().SetHeaderSync("other0", {}, "local");
        ServerResult<bool> backup;
        PlayerService::Instance().BackupData(other, backup, false);
        backup.Succeeded();
        GameClient::Instance().SetHeaderSync((*this)->SettingRoammingData().authToken, {}, "local");
        return std::to_string(PlayerService::PublicIdOf("other0"));
    }
};
}  // namespace

TEST_CASE("A wiped save comes back from a server that has been restarted") {
    TestFiles files({});
    SettingsUser user(false);
    LocalGameServer::Open(files.Folder());
    user.WinStages(7);
    user.InSettings({"buttonBackup"});
    // Seven won stages are one too few, and the message names the required eight.
    CHECK(user.Sees(GameLocalize::GetTextFormat("setting/backup_condition", {8})));
    user.InSettings({"buttonRestore", "buttonYes"});
    CHECK(user.IsTold("setting/data_empty"));

    user.WinStages(8);
    user.Gems() = 4321;
    user->SettingRoammingData().musicValue = 0.25f;
    DataUtility::AddData(BaseItem(15401, 1, ItemType::Equipment), "test", true);
    GameData::Instance().Trigger();
    user.game.Setup().ReloadGame(true);  // grants whatever the won stages unlock, as a restore would do
    user->RefreshData();
    ExpectedLog log;
    Log::isShown = true;
    user.InSettings({"buttonBackup", "buttonYes"});
    CHECK(user.IsTold("setting/backup_finish_here"));
    // Taken after the backup, so that it can be compared with the whole save once that has been
    // wiped and restored.
    const std::string before = user->GetDataJson(), token = user->SettingRoammingData().authToken;

    // Opening the same folder again stands for the restart: the backup must come from the files
    // and not from memory.
    LocalGameServer::Open(files.Folder());
    BaseRoamingData::ClearData();
    user.InSettings({"buttonRestore", "buttonYes", "buttonYes"});
    // These two values live outside the save, so they show that the restored data was also
    // applied. Stages count from 0, which makes 7 the eighth stage.
    CHECK(GameSound::MusicVolume() == 0.25f);
    CHECK(GameData::Instance().stageMax == 7);
    // Reads the stored save again, so the comparison covers what the restore has written and not
    // just what it holds in memory.
    BaseRoamingData::LoadAndSetData();
    CHECK(user->GetDataJson() == before);
    CHECK(log.Errors() == 0);
    CHECK(log.Has("restore-data"));
    // The log may name the route, but neither the token nor the server's address.
    CHECK(!log.Has(token));
    CHECK(!log.Has(user.game.Setup().ServerUrl()));
    CHECK(std::ranges::all_of(log.lines, [](auto& line) { return line.size() < 1000; }));  // no log line may contain the save

    // The first restore was made above, so this loop makes the second, third and fourth. The day
    // allows three, and the fourth is refused.
    for (int restore = 2; restore <= 4; restore++) user.InSettings({"buttonRestore", "buttonYes", "buttonYes"});
    CHECK(user.IsTold("setting/reached_number_today"));
    LocalGameServer::Close();
    // The volume is shared by the whole program and was changed by the restore, so it is put back
    // for the tests that follow.
    GameSound::SetMusicVolume(1);
}

TEST_CASE("A backup is named before it replaces anything") {
    SettingsUser user;
    user.WinStages(8);
    user.Gems() = 5;
    user.InSettings({"buttonBackup", "buttonYes"});
    user.Gems() = 4321;
    std::string question = GameLocalize::GetTextFormat("setting/choose_backup", {BackupHead::Of(PlayerSave()).Describe()});
    // The expected question was built before the clock moves on by three days, so it must describe
    // the time of the backup and not that of the restore.
    Clock::real += 3 * 86400;
    user.InSettings({"buttonRestore", "buttonYes"});
    CHECK(user.Sees(question));
    // The first "yes" leads only to the question that names the backup. The save stays as it was
    // until the second one.
    CHECK(int(user.Gems()) == 4321);
    user.Press({"buttonYes"});
    user.play.Run(3);
    CHECK(int(user.Gems()) == 5);
}

TEST_CASE("The newer backup is still there after the older one has been loaded and the game backed up") {
    SettingsUser user;
    user.WinStages(8);
    auto backUp = [&](int gems) {
        user.Gems() = gems;
        user.InSettings({"buttonBackup", "buttonYes"});
    };
    auto loadOlder = [&] {
        // The first "yes" starts the restore, the close button declines the newer backup, and the
        // last "yes" accepts the older one.
        user.InSettings({"buttonRestore", "buttonYes", "buttons/buttonClose", "buttonYes"});
        user.play.Run(3);
        return int(user.Gems());
    };
    backUp(1);
    Clock::real += 86400;
    backUp(2);
    CHECK(loadOlder() == 1);
    backUp(3);
    backUp(4);
    // Backups 1 and 2 come from different days. After 1 has been loaded, 3 and 4 follow on the day
    // of 2, yet 2 must still be there as the older one beside 4. If each backup simply pushed out
    // the oldest, 3 would be found here.
    CHECK(loadOlder() == 2);
}

TEST_CASE("The arena is open after a restore, though the backup has not seen its season") {
    SettingsUser user;
    user.WinStages(8);
    user.InSettings({"buttonBackup", "buttonYes"});
    auto hasSeason = [&] {
        ArenaService::Instance().GetConfig({}, false);
        user.play.Run(1);
        return PlayerSave().EventOnlineRoamingData().arenaUserData.TimeRemain() > 0;
    };
    CHECK(hasSeason());
    // The backup was made before the season was asked for, so the restore replaces a save that
    // knows the season with one that does not. The next GetConfig must fill it in again.
    user.InSettings({"buttonRestore", "buttonYes", "buttonYes"});
    user.play.Run(3);
    CHECK(hasSeason());
}

TEST_CASE("A restored game has its timed events, and keeps this device's place in the campaign") {
    FixedDevice device;
    SettingsUser user;
    user.WinStages(9);
    user.InSettings({"buttonBackup", "buttonYes"});
    auto hasPass = [] { return EventService::Instance().CheckOpenEvent(EventOnlineType::QuestBattlePass, false); };
    CHECK_FALSE(hasPass());  // the list of events was loaded for a beginner, who does not get the pass
    GameData::Instance().UnselectAllSort();
    // The chosen stage and the filter belong to the device. They are set after the backup, so the
    // checks below show that the restore leaves them alone.
    BattleStartData::Instance().SetStageID(12);
    user.InSettings({"buttonRestore", "buttonYes", "buttonYes"});
    user.play.Run(3);
    CHECK(hasPass());
    // Nine stages are won, so the menu must offer the tenth.
    CHECK(user.Sees("Stage 1-10 (Normal)"));
    CHECK(BattleStartData::Instance().StageID() == 12);
    CHECK_FALSE(GameData::Instance().IsFiltering());
}

TEST_CASE("Who has restored a backup is not asked about it, even if the server had failed to describe it") {
    SettingsUser user;
    user.WinStages(8);
    // The handler captures nothing and works on these static values instead, so each has to be set
    // before the server gets its first request.
    static std::string save, heads;
    static int asked;
    save = ToJson(ParamBackupData::Of(PlayerSave()));
    BackupHead head = BackupHead::Of(PlayerSave());
    // With another id the backup looks like one from a different device, about which the game
    // would otherwise ask the player.
    head.saveId = "another machine";
    heads = ToJson(BackupHeads{head});
    asked = 0;
    HttpServer server([](HttpRequest& request, HttpAnswer& answer) {
        bool isList = request.path == "get-backups";
        if (isList && asked++ == 0) answer = {502, "<html>Bad gateway</html>"};
        else
            answer = {200,
                      fmt::format(R"({{"code":1,"data":{}}})",
                                  isList                               ? heads
                                      : request.path == "restore-data" ? save
                                                                       : "true")};
    });
    user.game.Setup().serverUrlProductions[0] = server.Url();
    ExpectedLog log;
    user.InSettings({"buttonRestore", "buttonYes"});
    user.play.Run(3);
    // The first request for the list fails during the restore and the second gets an answer. By
    // then the save has been restored, so the main menu must be free of any question.
    CHECK(asked == 2);
    CHECK(MenuManager::Instance()->IsShowingMainMenu());
}

TEST_CASE("What is longer than any save is no backup") {
    SettingsUser user;
    static std::string save;
    size_t size = 0;
    const char* told = "";
    // The test case runs once for each SUBCASE, with its own size and expected message. 4 << 20 is
    // 4,194,304 characters and already fails on receipt; 2 << 20 is 2,097,152, which arrives but
    // is refused when it is read.
    SUBCASE("too long to be received") {
        size = 4 << 20;
        told = "common/error";
    }
    SUBCASE("too long to be read") {
        size = 2 << 20;
        told = "setting/data_empty";
    }
    ParamBackupData backup = ParamBackupData::Of(PlayerSave());
    // Spaces after the JSON leave it valid, so length is the only reason for a refusal.
    backup.Data->bytes = DataUtility::ObjectToByteArray(PlayerSave().GetDataJson() + std::string(size, ' '));
    save = ToJson(backup);
    HttpServer server([](HttpRequest& request, HttpAnswer& answer) {
        answer = {200, fmt::format(R"({{"code":1,"data":{}}})", request.path == "restore-data" ? save : "[]")};
    });
    user.game.Setup().serverUrlProductions[0] = server.Url();
    ExpectedLog log;
    user.InSettings({"buttonRestore", "buttonYes"});
    CHECK(user.IsTold(told));
}

TEST_CASE("A server that has no list of backups is asked for it once") {
    SettingsUser user;
    static int asked;
    static HttpAnswer list;
    asked = 0;
    int expected = 0;
    SUBCASE("it has no such route") {
        list = {404, "<html>Not found</html>"};
        expected = 1;
    }
    SUBCASE("it fails for the moment") {
        list = {502, "<html>Bad gateway</html>"};
        expected = 4;
    }
    HttpServer server([](HttpRequest& request, HttpAnswer& answer) {
        bool isList = request.path == "get-backups";
        asked += isList;
        answer = isList ? list : HttpAnswer{200, R"({"code":1,"data":true})"};
    });
    user.game.Setup().serverUrlProductions[0] = server.Url();
    ExpectedLog log;
    PlayerSave().SettingRoammingData().authToken = "another0";
    // Each round moves the clock by 61 seconds, enough for another attempt. A 404 settles the
    // matter after one request, while a 502 is tried again in all four rounds.
    for (int minute = 0; minute < 4; minute++) {
        user.play.Run(1);
        Clock::real += 61;
    }
    CHECK(asked == expected);
}

TEST_CASE("One backup is under way at a time, and automatic ones keep their distance") {
    SettingsUser user;
    static std::vector<std::string> bodies;
    bodies.clear();
    HttpServer server([](HttpRequest& request, HttpAnswer& answer) {
        bodies.push_back(request.body);
        answer = {200, R"({"code":1,"data":true})"};
    });
    user.game.Setup().serverUrlProductions[0] = server.Url();
    auto backUpAfter = [&](double seconds) {
        Clock::real += seconds;
        PlayerService::Instance().AutoBackupData();
        user.play.Run(0.2);
        return bodies.size();
    };
    // Without enough won stages the automatic backup sends nothing. After the first one, 55
    // seconds are too short a distance, and 5 more make the 60 that suffice.
    CHECK(backUpAfter(0) == 0);
    user.WinStages(8);
    CHECK(backUpAfter(0) == 1);
    CHECK(backUpAfter(55) == 1);
    CHECK(backUpAfter(5) == 2);

    std::array<ServerResult<bool>, 3> results;
    for (auto& result : results) {
        user.Gems() += 1;
        PlayerService::Instance().BackupData(BaseRoamingData::Instance(), result, false);
    }
    user.play.Run(0.2);
    for (auto& result : results) result.Succeeded();
    // Two requests were sent before, and the three new backups add only two: one goes out at once,
    // and those asked for meanwhile share the next. All three callers must still get a success.
    REQUIRE(bodies.size() == 4);
    ParamBackupData last;
    FromJson(bodies.back(), last);
    // The shared request must carry the save as it was at the last call, or the newest gems would
    // be missing from the server.
    CHECK(int(last.ParseSave()->CurrencyRoammingData().gem) == int(user.Gems()));
}

TEST_CASE("An operator makes a gift code, which a player redeems once") {
    SettingsUser user;
    ServerResult<bool> refused;
    OperatorService::Instance().CleanCache(refused, false);
    // A player without the operator's rights is refused, which shows that BecomeOperator below
    // makes the difference.
    CHECK(refused.Await() == GameClientCode::FORBIDDEN);

    user.BecomeOperator();
    user.InSettings({"buttonOperator"});
    for (auto [field, text] : {std::pair{"inputMain", "DUSK"}, {"inputQuantity", "250"}, {"inputClaims", "2"}})
        user.Type(field, text);
    user.Press({"buttonAddGift", "buttonCreateGift"});
    user.play.SavePictures("PanelOperator");
    CHECK(user.IsTold("survival/update_score_complete"));

    int gems = user.Gems();
    // Spaces around the code and small letters must not matter. The code allows two claims, and
    // this is the first.
    user.Redeem(" dusk ");
    CHECK(int(user.Gems()) == gems + 250);
    user.Redeem("DUSK");
    CHECK(user.IsTold("setting/giftcode_not_exist"));
    CHECK(int(user.Gems()) == gems + 250);

    // The token is not put back afterwards, so requests added below this would not be sent as the
    // user.
    auto claimAs = [](const char* token) {
        GameClient::Instance().SetHeaderSync(token, {}, "local");
        ServerResult<BaseItems> items;
        PlayerService::Instance().ClaimGiftCode("DUSK", "", items);
        return items.Await();
    };
    CHECK(claimAs("second0") == GameClientCode::SUCCESS);
    CHECK(claimAs("third0") == GameClientCode::LIMIT_NUMBER);
    // The code was already used up for this player, so the changed answer shows that its end is
    // checked before the number of claims.
    GameSetup::Time().AddTimeServer(366 * 86400);
    CHECK(claimAs("third0") == GameClientCode::ERROR_TIME);
}

TEST_CASE("An operator views another save and returns to his own, untouched") {
    SettingsUser user;
    user.BecomeOperator();
    std::string otherId = user.AddOtherPlayer(77777);
    user.Gems() = 12;
    user->SaveData();
    user.InSettings({"buttonOperator"});
    user.Type("inputMain", "other0");
    user.Press({"buttonDetails"});
    user.play.SavePictures("PopupOperatorAccountInfo");
    CHECK(user.Sees(otherId));
    CHECK(user.Sees("77777"));
    CHECK(PrefsRoamingData::Instance()->CampaignPrefsData().canSaveData);

    user.InSettings({"buttonOperator"});
    user.Type("inputMain", "5");
    user.Press({"buttonLoad"});
    CHECK(user.IsTold("common/error"));
    CHECK(GameClient::Instance().CanRequest());

    user.InSettings({"buttonOperator"});
    // Joins the stored text of all player records, using the record names of PLAYER_RECORDS as
    // keys. It reads the store directly, so it shows what is kept there and not what the game has
    // in memory.
    auto stored = [] {
        std::string all;
#define X(key, Name) all += PreferenceStore::Get(#Name);
        PLAYER_RECORDS(X)
#undef X
        return all;
    };
    user.Type("inputMain", otherId);
    user.Press({"buttonLoad"});
    CHECK(int(user.Gems()) == 77777);
    // Taken while the other save is in view. It must be the same after SaveData, or the operator's
    // own save would have been overwritten by the one he looks at.
    const std::string own = stored();
    user.Gems() = 88888;
    user->SaveData();
    user.InSettings({"buttonOperator"});
    user.Type("inputMain", "5");  // no player has this id, so "Load" leaves the current save in place
    user.Press({"buttonLoad"});
    CHECK(int(user.Gems()) == 88888);
    user.InSettings({"buttonOperator", "buttonSaveOverride", "buttonYes"});
    CHECK(user.IsTold("survival/update_score_complete"));
    // Ordinary requests stay blocked while another save is in view, also after the override, and
    // are allowed again by "Exit".
    CHECK(!GameClient::Instance().CanRequest());
    CHECK(stored() == own);
    user.Press({"buttonExit"});
    CHECK(int(user.Gems()) == 12);
    CHECK(GameClient::Instance().CanRequest());

    // Loads the other save from the server, because the override must have arrived there and not
    // just changed the copy in view.
    ServerResult<OperatorService::SaveRoot> loaded;
    OperatorService::Instance().LoadDataPlayer(otherId, false, loaded, false);
    CHECK(int(loaded.Succeeded()->CurrencyRoammingData().gem) == 88888);

    user.InSettings({"buttonOperator"});
    user.Type("inputMain", PlayerService::PublicId());
    user.Press({"buttonLock", "buttonYes"});
    ServerResult<RankedPlayer> record;
    SurvivalService::Instance().GetData(record, false);
    CHECK(record.Succeeded()->isLocked);
}

TEST_CASE("An operator sets a player's scores; a score that is no number sends nothing") {
    SettingsUser user;
    user.BecomeOperator();
    user.InSettings({"buttonOperator"});
    user.Type("inputMain", PlayerService::PublicId());
    user.Type("inputScore", "2345");
    user.Type("inputWave", "9");
    user.Press({"buttonSurvivalScore", "buttonYes", "buttonArenaScore", "buttonYes"});
    user.Type("inputScore", "77x");
    user.Press({"buttonArenaScore", "buttonYes"});

    // Without this GetData could answer from the cache. The arena must still say 2345: "77x" may
    // not be read as 77.
    SurvivalService::Instance().CleanCache();
    ArenaService::Instance().CleanCache();
    ServerResult<RankedPlayer> record;
    SurvivalService::Instance().GetData(record, false);
    CHECK(record.Succeeded()->Score == 2345);
    CHECK(record.data->Wave == 9);
    ArenaService::Instance().GetData(record, false);
    CHECK(record.Succeeded()->Score == 2345);
}

// ---- faulty servers

namespace {
// Can be passed wherever a ServerCallback is expected, for any type of result. The conversion
// counts the call and the callback counts the failure, so the two numbers are equal only if the
// failures reported match the calls made.
struct FailureCount : Living {
    int calls = 0, failures = 0;
    template <class T> operator ServerCallback<T>() {
        calls++;
        return {this, [](FailureCount& self, GameClientCode code, const T&) { self.failures += !IsSuccess(code); }};
    }
};

// Makes 5 calls to the player's service, 9 to the arena, 6 to survival and 9 to the operator's
// tools. A call added here changes the 29 that is expected below.
void CallEveryRoute(FailureCount& count) {
    PlayerService& player = PlayerService::Instance();
    player.ClaimGiftCode("code", "", count);
    player.BackupData(BaseRoamingData::Instance(), count, true);
    player.GetBackups(count, true);
    player.RestoreData(count, true);
    player.UpdateInfo(count, true);
    ArenaService& arena = ArenaService::Instance();
    arena.GetData(count, true);
    arena.GetConfig(count, true);
    for (int tab : {1, 0}) {
        arena.indexSelect = tab;
        arena.GetSeason(count, true);
    }
    arena.GetBattleHistory(count, true);
    arena.BattleFind(false, count, true);
    arena.GetDataPlayerBattle(1, count, true);
    arena.ClaimReward(count, true);
    arena.UpdateScore({}, count, true);
    SurvivalService& survival = SurvivalService::Instance();
    survival.GetConfig(count, true);
    survival.GetData(count, true);
    survival.GetSeason(count, true);
    survival.GetHallOfFame(count, true);
    survival.ClaimReward(count, true);
    survival.UpdateScore({}, count, true);
    OperatorService& tools = OperatorService::Instance();
    tools.CleanCache(count, true);
    tools.LockPlayer("1", count, true);
    tools.UnlockPlayer("1", count, true);
    tools.LoadDataPlayer("1", false, count, true);
    tools.SaveDataPlayer(*BaseRoamingData::Instance(), count, true);
    tools.CreateGiftCode(*BaseRoamingData::Instance(), {.Data = {{}}}, count, true);
    tools.UpdateSurvivalScore("1", 1, 1, count, true);
    tools.UpdateArenaScore("1", 1, count, true);
    tools.GetPlayerId("token", count, true);
}

// Answers with valid JSON of the expected form, but with impossible numbers.
HttpAnswer AbsurdNumbers(const std::string& route) {
    // 2147483647 is the largest 32-bit int, so adding even 1 would overflow. The times are close
    // to the 64-bit limit of about 9.22e18, where a conversion to a finer unit would overflow.
    std::string record = R"({"score":2147483647,"quantity":-5,"season_time":9000000000000000000,"season_current":2147483647,
        "time_seconds":9000000000000000000,"data":[{"quantity":-5}]})";
    // Routes that answer with a list get the record inside one, so that the reply is refused for
    // its numbers and not for its shape.
    bool isList = route.ends_with("season") || route.ends_with("rank") || route.ends_with("history") || route.ends_with("find") ||
        route.ends_with("fame") || route.find("claim") != std::string::npos;
    return {200, fmt::format(R"({{"code":1,"data":{}}})", isList ? "[" + record + "]" : record)};
}

HttpAnswer AnswerAfter(double seconds) {
    auto due = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    // The last member is asked whether the answer may go out yet. It holds a copy of the due time,
    // because this function has long returned by then.
    return {200, R"({"code":1})", "application/json", [due](HttpAnswer&) { return std::chrono::steady_clock::now() > due; }};
}
}  // namespace

TEST_CASE("Against a bad server every call ends in a message, and nothing is lost") {
    const struct {
        const char* name;
        HttpAnswer (*answer)(const std::string& route);
        double timeOut = 10;
    } servers[] = {
        {"silent", [](const std::string&) { return AnswerAfter(1e6); }, 0.03},
        {"slow", [](const std::string&) { return AnswerAfter(5); }, 0.1},
        {"500", [](const std::string&) { return HttpAnswer{500, R"({"code":21})"}; }},
        {"empty", [](const std::string&) { return HttpAnswer{200, ""}; }},
        {"HTML", [](const std::string&) { return HttpAnswer{200, "<html><body>Sign in to this network</body></html>"}; }},
        {"wrong types", [](const std::string&) { return HttpAnswer{200, R"({"code":1,"data":[["x"]]})"}; }},
        {"absurd numbers", AbsurdNumbers},
    };
    SettingsUser user;
    user.WinStages(8);
    user->AnalyticsRoamingData().canShowOperator = true;
    user.Gems() = 4321;
    ArenaPrefsData& arena = PrefsRoamingData::Instance()->ArenaPrefsData();
    arena.SetNearestPlayerId(5);
    ExpectedLog log;
    for (const auto& bad : servers) {
        CAPTURE(std::string(bad.name));
        static HttpAnswer (*answerOf)(const std::string&);
        answerOf = bad.answer;
        HttpServer server([](HttpRequest& request, HttpAnswer& answer) { answer = answerOf(request.path); });
        user.game.Setup().serverUrlProductions[0] = server.Url();
        // The limits lie well below the delays, 0.03 and 0.1 seconds against a million and five,
        // so both servers run into them without holding up the test.
        GameClient::Instance().serverTimeOut = bad.timeOut;

        FailureCount count;
        CallEveryRoute(count);
        // An unsynced clock takes the place of the good one while the bad server is asked for the
        // time. The check below reads the result and puts the good clock back in the same step, so
        // the following calls do not run without a time.
        TimeManager synced = std::exchange(GameSetup::Time(), TimeManager());
        GameDay::Instance()->SyncTime();
        user.play.Run(0.2);
        CHECK(!std::exchange(GameSetup::Time(), synced).IsSyncedTime());
        CHECK(count.calls == 29);  // one for each call in CallEveryRoute
        CHECK(count.failures == count.calls);
        CHECK(arena.nearestPlayerIdFight == 5);  // the battle must still be reported
        CHECK(!PanelLoading::Instance()->IsLoadingShowing());

        for (const char* button : {"buttonBackup", "buttonRestore"}) {
            user.InSettings({button, "buttonYes"});
            CHECK(user.IsTold("common/error"));
        }
        user.Redeem("code");
        CHECK(user.IsTold("setting/giftcode_not_exist"));
        user.InSettings({"buttonOperator", "buttonCleanCache"});
        CHECK(user.IsTold("common/error"));
        CHECK(int(user.Gems()) == 4321);
    }
    // The limit belongs to the shared client and would otherwise stay with the tests that follow.
    GameClient::Instance().serverTimeOut = 10;
}

TEST_CASE("Requests have the forms that the game server expects") {
    ArenaFindPlayerParam param;
    param.listIgnore = {4, 5};
    // The layout is compared exactly, with two spaces for each level, and the field that was not
    // set is sent as null instead of being left out.
    CHECK(WireFormat::Body(param) == "{\n  \"03\": null,\n  \"04\": [\n    4,\n    5\n  ]\n}");
    // The second text contains a quote, a comma and a brace. They must count as text, so no line
    // may be broken there.
    CHECK(WireFormat::Body(std::vector<std::string>{"a\\", "\",{"}) == "[\n  \"a\\\\\",\n  \"\\\",{\"\n]");
    ArenaBattleHistory battle;
    battle.IsWin = true;
    HttpFields fields = WireFormat::Form(battle);
    std::map<std::string, std::string> form(fields.begin(), fields.end());
    CHECK(form.at("is_win") == "True");
    CHECK(form.at("hero_primary") == "");
    CHECK(ToJson(IsoTime{86400}) == "\"1970-01-02T00:00:00Z\"");

    BaseUserServerData other;
    // Line breaks, the control character 7F, the line separator U+2028 and the stray byte 80,
    // which is no valid UTF-8, are removed. Long names are cut to 18 UTF-16 units; the dragon
    // takes two of them, which leaves room for 16 letters.
    for (auto [sent, shown] : {std::pair<std::string, const char*>{"Ay\r\nla\x7F\u2028\x80", "Ayla"},
                               {std::string(250, 'x'), "xxxxxxxxxxxxxxxxxx"},
                               {"\U0001F409" + std::string(17, 'x') + "y", "\U0001F409xxxxxxxxxxxxxxxx"}}) {
        other.name = sent;
        other.CheckReply();
        CHECK(other.name == shown);
    }

    HttpDefaultParams<bool> flag;
    // A reply without data is a plain success for a flag, but data that is present and null is
    // refused.
    CHECK(WireFormat::Read(R"({"code":1})", flag));
    CHECK(!WireFormat::Read(R"({"code":1,"data":null})", flag));
    HttpDefaultParams<RankedPlayers> players;
    CHECK(WireFormat::Read(R"({"code":1,"data":[null,{"score":3},null]})", players));
    // Null entries are dropped from a list, so code that goes through the players need not expect
    // them.
    CHECK(players.Data.size() == 1);
    std::string many = "{}";
    // With the first "{}" this makes 10,001 entries, and a list of that length is refused as a
    // whole instead of being shortened.
    for (int i = 0; i < 10'000; i++) many += ",{}";
    CHECK(!WireFormat::Read("{\"code\":1,\"data\":[" + many + "]}", players));
}
