// Claims, backups and damaged files when the game is killed and started again.
#include <filesystem>
#include <fstream>
#include <functional>

#include "game/config/liveops/EmailType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EmailRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/screens/BackupDialogs.hpp"
#include "game/server/services/BackupOrigin.hpp"
#include "game/server/services/OperatorService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Quests.hpp"

namespace {
// A base class rather than a member of StoredGame: bases are built in the order they are listed,
// so the store is open before the constructor of OnlineGame runs, and the folder outlives
// OnlineGame on the way down.
struct OpenFolder {
    TestFiles files{};
    OpenFolder() { REQUIRE(PreferenceStore::Open(files.Folder())); }
};

// The game with its own folder, which also contains the server's files.
class StoredGame : OpenFolder, public OnlineGame {
public:
    StoredGame() : OnlineGame(false) {
        game.Setup().buildSetup.isTest = true;  // lets the player make gift codes
        // The server opens on the same folder before SignIn, so that what the sign-in leaves on
        // the server is still there after a restart.
        LocalGameServer::Open(files.Folder());
        SignIn();
        play.Run(1);
    }
    // This body runs before the base classes are destroyed, so the server lets go of its files
    // while their folder still exists.
    ~StoredGame() { LocalGameServer::Close(); }

    // Ends the game without saving, and starts it again. `meanwhile` may change the files in between.
    void KillAndRestart(const std::function<void(const std::string& folder)>& meanwhile = {}) {
        // Waiting saves are dropped before the store closes; otherwise they could still reach the
        // disk, and the kill would look like a normal exit. Both stores must be closed before
        // `meanwhile` damages or removes their files.
        AutoSaveData::Instance()->ClearStack();
        PreferenceStore::Close();
        LocalGameServer::Close();
        // An empty function counts as false, so a call without an argument restarts on untouched
        // files.
        if (meanwhile) meanwhile(files.Folder());
        REQUIRE(PreferenceStore::Open(files.Folder()));
        LocalGameServer::Open(files.Folder());
        PrefsRoamingData::LoadAndSetData();
        BaseRoamingData::LoadAndSetData();
        StartedGame::ForgetServices();
        // Undoes a SetCanRequest(false) from before the kill. A test that wants the server away
        // after a restart must therefore set it again afterwards.
        GameClient::Instance().SetCanRequest(true);
        MenuManager::Instance()->CloseAllMenu();
        play.Run(0.1);
    }
    // Completes stages 0 to 7 of the first map, so that the save has progress as well as gems. The
    // stages are changed through references into the save, and SetGems then stores them together
    // with the gems.
    void BecomeVeteran(int gems) {
        CampaignModeUserData& mode = (*this)->CampaignRoamingData().GetOrCreateMap(0).GetOrCreateChapterMode(ChapterMode::Normal);
        for (int stage = 0; stage < 8; stage++) mode.GetStage(stage).isComplete = true;
        SetGems(gems);
    }
    void SetGems(int gems) {
        (*this)->CurrencyRoammingData().gem = gems;
        (*this)->StoreData();
    }
    int Gems() { return (*this)->CurrencyRoammingData().gem; }
    void BackUp() {
        ServerResult<bool> done;
        // Sends the backup directly, without the questions that the settings panel asks, so it
        // also replaces a backup from another save.
        PlayerService::Instance().BackupData(BaseRoamingData::Instance(), done, false);
        play.Run(0.2);
        done.Succeeded();
    }
    // Finds a part of a text, in active labels only; a closed panel whose labels remain inactive
    // does not count.
    bool Sees(std::string_view part) {
        for (Label& label : SceneObject::Root().GetAllInChildren<Label>())
            if (label.IsActive() && label.text.find(part) != std::string::npos) return true;
        return false;
    }
    void Press(const char* button) {
        REQUIRE_MESSAGE(play.Press(button), std::string(button));
        // Gives whatever the button opens a second to appear, so that the next Press or Sees can
        // find it.
        play.Run(1);
    }
};

// ---- one claim of each kind

struct ClaimCase {
    const char* name;
    ItemType reward;
    int (*prepare)();             // returns the amount that the claim pays
    void (*claim)();              // claims that amount; is called again after each restart, but must pay only once
    // Null for claims that need no server. Those skip the two moments with a lost message, as they
    // have none to lose.
    const char* route = nullptr;  // the server's route for the claim
};

void ClickClaim(PanelType type) {
    Ref<IBasePanel> panel = MenuManager::Instance()->ShowPanel(type, {}, {}, {}, true);
    Ref<Button> button = panel->Object().Find("buttonClaim")->Get<Button>();
    // Once the reward is taken the button may be inactive. The panel still opens then, but nothing
    // is clicked, which lets the test repeat the claim after each restart.
    if (button->IsActive()) button->Click();
}

int PrepareMail() {
    EmailRoamingData& box = PlayerSave().EmailRoamingData();
    // Leaves exactly one mail to claim, whatever earlier rounds left in the box. The 50 returned
    // below must match the gems of this kind of mail, because the test adds it to the amount owned
    // before.
    box.emails.clear();
    box.AddEmail(EmailType::MonthlyDay, GameSetup::Time().NowInSeconds());
    return 50;
}

int PrepareCheckIn() {
    CheckInRoamingData& calendar = PlayerSave().CheckInRoamingData();
    // Puts the calendar back to an unclaimed first day in each round, so that the same 3000 coins
    // are due every time.
    calendar.timeClaim = GameSetup::Time().StartTimeOfDaySeconds();
    calendar.numberRewardToDay = 0;
    calendar.claimeds.assign(28, false);
    return 3000;
}

// Looks the quest up on each call instead of keeping it, so a claim after a restart works on the
// quest that is current then. It reads only the first reward, so a quest without rewards must not
// occur.
IQuest& GemQuest() {
    for (const auto& quest : AchievementManager::Instance().Quests())
        if (quest->ItemRewards()[0]->type == ItemType::Gem) return *quest;
    throw std::logic_error("no achievement brings gems");
}
int PrepareQuest() {
    GemQuest().SetCount(GemQuest().MaxCount());
    return GemQuest().ItemRewards()[0]->quantity;
}

// Lives outside the game's save, so it survives the kill: the claims after a restart and the
// request with the lost reply use the same code.
std::string giftCode;
int PrepareGiftCode() {
    GiftCodeCreateItem gift;
    gift.Number = 1;
    gift.Data = {{.Quantity = 70, .Type = ItemType::Gem}};
    // The code expires 900 seconds after it is made, far longer than the restarts that follow,
    // which run 1.1 seconds of play each.
    gift.TimeExpired = {GameSetup::Time().NowInSeconds() + 900};
    ServerResult<OperatorService::GiftCode> made;
    OperatorService::Instance().CreateGiftCode(PlayerSave(), gift, made, false);
    giftCode = made.Succeeded()->Code;
    return 70;
}
void ClaimGiftCode() {
    auto grant = [](PlayerService&, GameClientCode code, const BaseItems& items) {
        // Only a successful answer pays. If the server refuses a repeated claim, the gems stay as
        // they are.
        if (IsSuccess(code)) DataUtility::AddData(items, "code", true);
    };
    PlayerService::Instance().ClaimGiftCode(giftCode, "", {PlayerService::Instance(), grant});
}

template <class Service> void BeginNextSeason() {
    ServerResult<typename Service::Config> config;
    Service::Instance().GetConfig(config, false);
    // Moves the server's clock to five seconds after the season's end. With the end at 10000 and
    // the time at 9400, it adds 605 seconds. The config is then asked for again under the new
    // time, and must arrive before a claim starts.
    GameSetup::Time().AddTimeServer(config.Succeeded()->GetTimeNextSeason() + 5 - GameSetup::Time().NowInSeconds());
    Service::Instance().GetConfig(config, false);
    config.Succeeded();
}
template <class Service> void ClaimSeason() {
    auto grant = [](Service&, GameClientCode code, const SurvivalRewardClaims& claims) {
        // Pays 30 gems for each season claimed. The preparation leaves one season to claim, hence
        // 30; a season left over from an earlier round would make it 60 and fail the check.
        if (IsSuccess(code)) DataUtility::AddData(BaseItem(30 * int(claims.size()), ItemType::Gem), "season", true);
    };
    Service::Instance().ClaimReward({Service::Instance(), grant}, false);
}
int PrepareArena() {
    ArenaBattleHistory battle;
    battle.playerId = 5;
    battle.Time = GameSetup::Time().NowInSeconds();
    ServerResult<ArenaService::ScoreResult> result;
    ArenaService::Instance().UpdateScore(battle, result, false);
    // The score must have arrived before the clock moves, or it would count for the next season
    // and leave nothing to claim.
    result.Succeeded();
    BeginNextSeason<ArenaService>();
    return 30;
}
int PrepareSurvival() {
    ServerSurvivalUserData run;
    run.Score = 500;
    ServerResult<bool> sent;
    SurvivalService::Instance().UpdateScore(run, sent, false);
    sent.Succeeded();
    BeginNextSeason<SurvivalService>();
    return 30;
}
}  // namespace

TEST_CASE("Killed at any moment round a claim, the player has its reward once after the next start") {
    // The three claims without a route go through four moments and the three with a route through
    // six, which makes 30 rounds. All share one game, so each round measures from its own starting
    // amount.
    const ClaimCase claims[] = {
        {"mail", ItemType::Gem, PrepareMail, [] { ClickClaim(PanelType::PanelEmail); }},
        {"check-in", ItemType::Coin, PrepareCheckIn, [] { ClickClaim(PanelType::PanelDailyLogin); }},
        {"quest", ItemType::Gem, PrepareQuest, [] { GemQuest().Claim(true); }},
        {"gift code", ItemType::Gem, PrepareGiftCode, ClaimGiftCode, "claim-gift-code"},
        {"arena season", ItemType::Gem, PrepareArena, ClaimSeason<ArenaService>, "arena-claim-reward"},
        {"survival season", ItemType::Gem, PrepareSurvival, ClaimSeason<SurvivalService>, "survival-claim-reward"},
    };
    enum Loss { Nothing, Reply, Confirmation };
    const struct {
        const char* name;
        int ticks;  // ticks from the claim to the kill
        Loss loss = Nothing;
    } moments[] = {{"at once", 0},
                   {"a tick later", 1},
                   {"two ticks later", 2},
                   {"when it is done", 60},
                   {"the reply is lost", 1, Reply},
                   {"the confirmation is lost", 60, Confirmation}};

    StoredGame game;
    for (const ClaimCase& each : claims)
        for (const auto& moment : moments) {
            if (!each.route && moment.loss != Nothing) continue;
            CAPTURE(std::string(each.name));
            CAPTURE(std::string(moment.name));
            int quantity = each.prepare();
            // The kill drops whatever is not stored, so the prepared claim is saved first. The
            // amount is read after the preparation, so that only the claim itself is counted.
            PlayerSave().StoreData();
            int before = AmountOwned(each.reward);
            if (moment.loss == Reply) {  // the server has sent the reward, but the reply is lost
                HttpFields form = {{"code", giftCode}};
                // Sends the request without the game's own claim code, so nothing here adds the
                // reward to the save. The claim after the restart has to bring it.
                GameClient::Instance().CreatePOST(game.game.Setup().ServerUrl() + each.route, {}, form, {}, false);
            } else {
                each.claim();
            }
            // The claim has already begun; from here on the game can send nothing more, such as a
            // confirmation. The restart allows requests again.
            if (moment.loss == Confirmation) GameClient::Instance().SetCanRequest(false);
            for (int tick = 0; tick < moment.ticks; tick++) World::Tick();
            // The first restart must bring a reward that the kill interrupted; the second shows
            // that it is not paid again. With 200 gems before a mail of 50, the result must be
            // 250: 200 means a lost reward, 300 a double one.
            for (int attempt = 0; attempt < 2; attempt++) {
                game.KillAndRestart();
                each.claim();
                game.play.Run(1);
            }
            CHECK(AmountOwned(each.reward) == before + quantity);
        }
}

// ---- damaged files

TEST_CASE("One damaged file loses nothing; two lose what has changed since the last backup, and the player is told") {
    // Three kinds of damage: a file full of wrong content, one that breaks off after 1000 bytes,
    // and one that exists but is empty.
    const struct {
        const char* name;
        void (*damage)(const std::string& file);
    } damages[] = {
        {"overwritten", [](const std::string& file) { std::ofstream(file) << std::string(40000, '#'); }},
        {"cut", [](const std::string& file) { std::filesystem::resize_file(file, 1000); }},
        {"emptied", [](const std::string& file) { std::filesystem::resize_file(file, 0); }},
    };
    StoredGame game;
    ExpectedLog log;
    Log::isShown = true;
    for (const auto& each : damages) {
        CAPTURE(std::string(each.name));
        // The backup holds 1000 gems and the save 1100, so the amount tells which of them the game
        // runs on. Each round needs a new backup, because the one before ends with the server's
        // files destroyed.
        game.BecomeVeteran(1000);
        game.BackUp();
        game.SetGems(1100);
        auto countBackups = [] {
            ServerResult<BackupHeads> backups;
            PlayerService::Instance().GetBackups(backups, false);
            return int(backups.Succeeded().size());
        };
        // The files are damaged in turn without being put right by the test. A damaged file must
        // thus be whole again before its partner is hit, or the second restart would find neither
        // copy usable.
        for (const char* file : {"preferences.db", "preferences.copy.db", "server.db", "server.copy.db"}) {
            CAPTURE(std::string(file));
            game.KillAndRestart([&](const std::string& folder) { each.damage(folder + file); });
            CHECK(game.Gems() == 1100);
            CHECK(countBackups() == 1);
        }

        game.KillAndRestart([&](const std::string& folder) {
            each.damage(folder + "preferences.db");
            each.damage(folder + "preferences.copy.db");
        });
        CHECK(game.Gems() != 1100);
        game.play.Run(2);
        CHECK(game.Sees(GameLocalize::GetText("common/save_lost")));
        // The message about the loss has to go before the offer of the backup can be answered.
        MenuManager::Instance()->CloseAllMenu();
        game.play.Run(2);
        game.play.SavePictures("backup-offer");
        game.Press("buttonYes");
        game.play.Run(3);
        // The 100 gems won since the backup are gone; the 1000 in it are back.
        CHECK(game.Gems() == 1000);

        // Now the server loses both copies while the player's files stay whole: the gems remain,
        // but the backup is gone, and the player is told that too.
        game.KillAndRestart([&](const std::string& folder) {
            each.damage(folder + "server.db");
            each.damage(folder + "server.copy.db");
        });
        game.play.Run(2);
        CHECK(game.Sees(GameLocalize::GetText("common/save_lost")));
        CHECK(game.Gems() == 1000);
        CHECK(countBackups() == 0);
    }

    game.BackUp();
    // Here the files themselves are sound, but one record in them cannot be read. The backup must
    // be offered for that as well.
    PreferenceStore::Set("CurrencyRoammingData", "no document");
    game.KillAndRestart();
    game.play.Run(2);
    CHECK(game.Sees(GameLocalize::GetText("setting/use_backup")));
}

// ---- two machines

TEST_CASE("A backup is replaced unasked only by the save that it was made from, and an older one stays") {
    StoredGame game;
    game.BecomeVeteran(5000);
    // Describes the save as it is backed up, together with the id of its origin. The test compares
    // the offer with it later, and uses it again for a newer backup of the same save.
    BackupHead backup = BackupHead::Of(PlayerSave());
    backup.saveId = BackupOrigin::Get().saveId;
    game.BackUp();
    // Reads the gems from the server's answer, not from the running game, so it shows what a
    // restore would bring.
    auto newestGems = [] {
        ServerResult<PlayerService::SaveRoot> root;
        PlayerService::Instance().RestoreData(root, false);
        return int(root.Succeeded()->CurrencyRoammingData().gem);
    };

    // Starts a new game on another machine, with the same account.
    game.KillAndRestart([](const std::string& folder) {
        // Without the two preference files the game starts like a new machine. The server's files
        // stay, and with them the account's backup.
        for (const char* file : {"preferences.db", "preferences.copy.db"}) std::filesystem::remove(folder + file);
    });
    game.SignIn();
    game.play.Run(2);
    CHECK(game.Sees(GameLocalize::GetText("setting/use_backup")));
    std::string here = BackupHead::Of(PlayerSave()).DescribeProgress();  // without the date, which would always be today's
    CHECK(game.Sees(GameLocalize::GetTextFormat("setting/backup_compare", {backup.Describe(), here})));
    game.Press("buttonClose");
    MenuManager::Instance()->CloseAllMenu();
    game.BecomeVeteran(7);
    // The new save with 7 gems was not made from the backup, and the player has declined that one.
    // The automatic backup must therefore leave the 5000 gems in place.
    PlayerService::Instance().AutoBackupData();
    game.play.Run(1);
    CHECK(newestGems() == 5000);

    MenuManager::Instance()->ShowPanel(PanelType::PopupSetting);
    game.play.Run(0.5);
    game.Press("buttonBackup");
    // The first yes asks for a backup; as it would replace one from another save, a second
    // question follows, and only the second yes replaces it.
    game.Press("buttonYes");
    CHECK(game.Sees(GameLocalize::GetText("setting/replace_backup")));
    game.play.SavePictures("backup-replace");
    game.Press("buttonYes");
    CHECK(newestGems() == 7);

    game.Press("buttonRestore");
    game.Press("buttonYes");
    // Time moves on, so that the new backup differs in its date from the one the open question is
    // about.
    Clock::real += 5;
    game.BackUp();  // the other machine backs up while the question is open
    game.Press("buttonYes");
    CHECK(game.Sees(GameLocalize::GetText("setting/backup_replaced")));
    game.Press("buttonClose");  // declines the newest backup
    game.Press("buttonYes");
    game.play.Run(1);
    // The 5000 gems come from the older backup, which has stayed on the server although newer ones
    // with 7 gems were made after it.
    CHECK(game.Gems() == 5000);
    CHECK(game.Sees(GameLocalize::GetText("setting/restore_finish")));

    // The first machine backs up again. The player once declined its save, but has restored a backup since, so the game asks.
    backup.time += 86400;
    // The head keeps its save id but is now 86400 seconds, one day, newer. It goes straight to the
    // dialogs, so the server needs no such backup.
    BackupDialogs::Instance().OfferBackup({backup});
    game.play.Run(0.5);
    CHECK(game.Sees(GameLocalize::GetText("setting/use_backup")));
}

TEST_CASE("A game server that was away at the start does not keep the backup from a player who has lost his save") {
    StoredGame game;
    game.BecomeVeteran(900);
    game.BackUp();
    game.KillAndRestart([](const std::string& folder) {
        for (const char* file : {"preferences.db", "preferences.copy.db"}) std::filesystem::remove(folder + file);
    });
    // Must come after the restart, which allows requests again, and before the sign-in, so that
    // the game cannot learn of the backup at its start.
    GameClient::Instance().SetCanRequest(false);
    game.SignIn();
    game.play.Run(2);
    CHECK_FALSE(game.Sees(GameLocalize::GetText("setting/use_backup")));
    GameClient::Instance().SetCanRequest(true);
    // The test does nothing but let time pass: the game has to ask the server again by itself and
    // then make the offer.
    game.play.Run(60);
    CHECK(game.Sees(GameLocalize::GetText("setting/use_backup")));
}

TEST_CASE("A player who has lost his save starts in the menu, where his backup is offered, not in the tutorial") {
    StoredGame game;
    ExpectedLog log;
    Log::isShown = true;
    // The files are overwritten, not removed, so the game can tell a lost save from a new player.
    game.KillAndRestart([](const std::string& folder) {
        for (const char* file : {"preferences.db", "preferences.copy.db"})
            std::ofstream(folder + file) << std::string(40000, '#');
    });
    // With the tutorial marked as complete, the menu would come up anyway and the check at the end
    // would prove nothing.
    REQUIRE_FALSE(PlayerSave().SettingRoammingData().completeTutorial);
    // KillAndRestart does not pass through the first scene, and the choice between menu and
    // tutorial is made on the way from there. So the world is emptied and the start scene loaded.
    World::Clear();
    StartedGame::ForgetServices();
    REQUIRE(Scenes::Load("StartScene"));
    game.play.Run(6);
    CHECK(PanelLoading::Instance()->currentScene == "MenuScene");
}

TEST_CASE("The local server uses its disk as soon as it can") {
    TestFiles files{};
    OnlineGame online;
    ExpectedLog log;
    Log::isShown = true;
    std::string folder = files.Folder() + "blocked";
    // A plain file takes the name of the server's folder, so the folder cannot be created and the
    // request below ends in a database error.
    std::ofstream(folder) << "no folder";
    LocalGameServer::Open(folder + "/");
    ServerResult<BackupHeads> backups;
    PlayerService::Instance().GetBackups(backups, false);
    CHECK(backups.Await() == GameClientCode::DATABASE_ERROR);
    std::filesystem::remove(folder);
    // The server is not opened a second time: the next request alone must make it create its
    // folder and its file.
    PlayerService::Instance().GetBackups(backups, false);
    backups.Succeeded();
    CHECK(std::filesystem::exists(folder + "/server.db"));
    LocalGameServer::Close();
}
