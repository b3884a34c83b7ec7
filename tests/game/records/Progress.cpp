// Records of the player's overall and daily progress.
#include "game/items/UnitUserData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/modes/BossRaidRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/server/BaseUserServerData.hpp"
#include "tests/support/Player.hpp"

TEST_CASE("The calendar opens a day each day, and begins anew when all are claimed") {
    Player player;
    CheckInRoamingData& calendar = player->CheckInRoamingData();
    CHECK(calendar.CanClaim(0));
    CHECK(!calendar.CanClaim(1));
    player.Pass(4 * day);
    CHECK(calendar.ClaimAll() == std::vector{0, 1, 2, 3, 4});
    CHECK(!calendar.CanShowNoti());
    // 28 days less the 5 already claimed leave 23, however long the player was away.
    player.Pass(30 * day);
    player->RefreshData();
    CHECK(calendar.ClaimAll().size() == 23);
    // On the day of the last claim a refresh must not start the new calendar, or its first present
    // could be had on the same day.
    player->RefreshData();
    CHECK(calendar.ClaimedAll());
    player.Pass(day);
    player->RefreshData();
    CHECK(calendar.ClaimAll() == std::vector{0});
    // A day of the calendar begins at midnight and not 24 hours after the last claim. This stops
    // at the last second of the day, and CanClaim follows the clock without a refresh.
    player.Pass(GameSetup::Time().TimeRemainOfDaySeconds());
    CHECK(!calendar.CanClaim(1));
    player.Pass(1);  // the first second of the new day
    CHECK(calendar.CanClaim(1));
}

TEST_CASE("Days of the calendar that were not claimed stay open after a restart") {
    Player player;
    player.Pass(2 * day);
    player.Restart();
    CHECK(player->CheckInRoamingData().ClaimAll() == std::vector{0, 1, 2});
}

TEST_CASE("A wrong device clock does not shift the calendar") {
    for (int64_t off : {-400 * day, 10 * day}) {
        Player player(false);
        player.Pass(off);
        // Begins new records while the device clock is wrong, so that their first date is wrong
        // too. The synchronised time that follows has to correct it: otherwise 400 days behind
        // would open the whole calendar, and 10 days ahead would keep it shut.
        BaseRoamingData::ClearData();
        GameSetup::Time().Setup(Player::noon, true, day);
        player->RefreshNewDayData();
        CHECK(player->CheckInRoamingData().ClaimAll() == std::vector{0});
        player.Pass(day);
        player->RefreshNewDayData();
        CHECK(player->CheckInRoamingData().ClaimAll() == std::vector{1});
        player.Pass(10 * day);
        // Days 2 to 11, one for each day that has passed since day 1 was claimed.
        CHECK(player->CheckInRoamingData().ClaimAll().size() == 10);
    }
}

TEST_CASE("Days and time of play are counted once") {
    Player player;
    // Looks the record up at each use, because the test replaces all records halfway and a kept
    // reference would miss the new ones.
    auto statistics = [&]() -> AnalyticsRoamingData& { return player->AnalyticsRoamingData(); };
    for (int i = 0; i < 3; i++) player->RefreshData();
    CHECK(statistics().dayPlaying == 1);
    player.Pass(day);
    player->RefreshData();
    CHECK(statistics().dayPlaying == 2);
    CHECK(statistics().timeFirstOpen == Player::noon - day);

    World::Run(60);
    statistics().AddTimePLaying();
    // The second call follows at once and must add almost nothing, since each call counts only the
    // time since the one before.
    statistics().AddTimePLaying();
    CHECK(double(statistics().timePlaying) == doctest::Approx(60).epsilon(.02));
    statistics().AddNumberShowPopup("shop", true);
    statistics().AddNumberShowPopupNotSave("shop");
    // Replaces the records while the game is running, as the restoring of a backup does.
    BaseRoamingData::SetInstance(BaseRoamingData::ParseDataJson(player->GetDataJson()));
    World::Run(10);
    statistics().AddTimePLaying();
    // 60 seconds came with the restored record and 10 were played since. Counting from the start
    // of the game again would give about 130.
    CHECK(double(statistics().timePlaying) == doctest::Approx(70).epsilon(.02));
    CHECK(!statistics().CanShowPopup("shop"));
    // This mark is not part of the saved text, so it is gone after the records were replaced,
    // while the other one came back with them.
    CHECK(statistics().CanShowPopupNotSave("shop"));
}

TEST_CASE("The furthest open chapter decides how far the player has come") {
    Player player;
    SceneObject::Make("Setup").Add<GameSetup>().limitUnlockChapter = 2;
    Log::isShown = true;
    CampaignRoamingData& campaign = player->CampaignRoamingData();
    auto win = [&](int chapter, ChapterMode mode, int stage) {
        // Completes the stages from 0 up to and including the given one; -1 completes none. The
        // calls build on each other, since all of them work on the same campaign.
        for (int i = 0; i <= stage; i++)
            campaign.GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetStage(i).isComplete = true;
        CampaignRoamingData::Position now = campaign.GetStageUnlock();
        return fmt::format("{} {} {}", now.chapterId, NameOf(now.chapterMode), now.stageId);
    };
    CHECK(win(0, ChapterMode::Normal, -1) == "0 Normal 0");
    CHECK(win(0, ChapterMode::Normal, 13) == "0 Normal 13");
    CHECK(win(0, ChapterMode::Normal, 14) == "1 Normal 0");
    win(1, ChapterMode::Normal, 14);
    // Chapter 1 is finished in Normal, but the limit of 2 leaves no chapter 2 to move on to, so
    // the position stays at its last stage. Hard in chapter 0 is not further than that.
    CHECK(win(0, ChapterMode::Hard, 9) == "1 Normal 14");
    CHECK(win(1, ChapterMode::Hard, 3) == "1 Hard 3");
    CHECK(win(2, ChapterMode::Nightmare, 3) == "1 Hard 3");  // the campaign has only two chapters here
}

TEST_CASE("One hero goes into battle until the player has chosen a second") {
    Player player;
    CampaignRoamingData& campaign = player->CampaignRoamingData();
    CHECK(campaign.UnitPrimary()->unitType == UnitType::Zedivi);
    CHECK(!campaign.UnitSecondary());
    campaign.secondaryHero = UnitType::Davadezu;
    CHECK(campaign.UnitSecondary()->unitType == UnitType::Davadezu);
    CHECK(campaign.CountHeroActiveSet(1) == 0);
}

TEST_CASE("A dungeon opens with the campaign and the account, and has its entries each day") {
    Player player;
    DailyDungeonUserData& dungeon = player->DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold);
    CHECK(dungeon.numberKey == 2);
    CHECK(!dungeon.CanShowNoti());
    auto open = [&](ChapterMode mode, int stage, int level) {
        player->AccountRoamingData().level = level;
        // CanActiveLevel is called for its effect: it opens a difficulty whose conditions are met
        // and remembers it, which GetLevelMaxCanActive then reports.
        for (DailyDungeonLevel each : ValuesOf<DailyDungeonLevel>()) dungeon.CanActiveLevel({1, mode, stage}, each);
        return dungeon.GetLevelMaxCanActive();
    };
    CHECK(dungeon.GetLevelMaxCanActive() == -1);
    CHECK(open(ChapterMode::Normal, 5, 0) == 0);
    // Difficulty 1 needs stage 5 as well as account level 1; either one alone leaves only
    // difficulty 0 open.
    CHECK(open(ChapterMode::Normal, 4, 1) == 0);
    CHECK(open(ChapterMode::Normal, 5, 1) == 1);
    CHECK(open(ChapterMode::Nightmare, 14, 90) == 2);
    CHECK(dungeon.levelComplete.back());
    CHECK(open(ChapterMode::Normal, 0, 0) == 2);  // a difficulty that is open stays open

    // One use more than there are keys, which must not push the sum below 0. The refresh on the
    // same day brings no new ones.
    for (int i = 0; i < 3; i++) dungeon.UseKeyOrKeyPad();
    CHECK(!dungeon.CanShowNoti());
    player->DailyDungeonRoamingData().RefreshData();
    CHECK(dungeon.numberKey + dungeon.numberKeyPaid == 0);
    player.Pass(day);
    player->DailyDungeonRoamingData().RefreshData();
    dungeon.AddKey();
    // Two keys for the new day and the added one, which counts among the free keys and not the
    // paid ones.
    CHECK(dungeon.numberKey == 3);
    CHECK(dungeon.numberKeyPaid == 0);
    player.Restart();
    CHECK(player->DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold).levelComplete.back());
}

TEST_CASE("A start with the clock some days behind opens no present early") {
    Player player;
    auto open = [&] {
        int count = 0;
        // Here day is a number in the calendar and hides the constant of the same name, which the
        // loop below uses as the length of a day.
        for (int day = 0; day < 28; day++) count += player->CheckInRoamingData().CanShowNoti(day);
        return count;
    };
    CHECK(open() == 1);
    for (int jump : {-3, 3}) {
        player.Pass(jump * day);
        player.Restart();
        // If the start three days behind moved the beginning of the calendar back, the return to
        // the right time would open days 0 to 3, four presents instead of one.
        CHECK(open() == 1);
    }
}

TEST_CASE("Tower, raid and arena keep what they must, and forget the rest in time") {
    Player player;
    TowerRoamingData& tower = player->TowerRoamingData();
    tower.Purify(2);
    tower.BuyItemLock(4);
    ArenaPrefsData& arena = PrefsRoamingData::Instance()->ArenaPrefsData();
    // Meeting the same opponent twice puts him on the list of those to ignore.
    for (int i = 0; i < 2; i++) arena.SetNearestPlayerId(77);
    arena.AddEnemyAttack(77, 1000);
    CHECK(arena.arenaListIgnoreData == std::vector<int64_t>{77});
    CHECK(arena.CheckAndResetNearestPlayerId());
    // Asking also resets, so the second call finds nothing.
    CHECK(!arena.CheckAndResetNearestPlayerId());
    BossRaidUserData& raid = player->BossRaidRoamingData().GetBossRaid(1);
    raid.Summon(UnitType::Wighard);
    player.Pass(21600);
    CHECK(raid.GetUnitType() == UnitType::Wighard);
    CHECK(arena.GetEnemyWin(77, 1000)->isAttack);
    // Together 43201 seconds have passed since noon, which is one second past midnight, so the
    // refresh below sees a new day.
    player.Pass(21601);
    player->RefreshData();
    arena.RefreshData();
    CHECK(raid.GetUnitType() == UnitType::None);
    CHECK(arena.GetEnemyWin(77, 1000)->isAttack);  // still there for the log of battles
    CHECK(arena.arenaListIgnoreData.empty());
    CHECK(tower.numberPurify == 0);
    // What was bought in the tower stays, unlike the daily count of purifications.
    CHECK(tower.GetShopItemLock(4).value);
    CHECK(!tower.GetShopItemLock(3).value);
}

TEST_CASE("The first sign-in stays, and who has no name is called like his device") {
    Player player;
    SettingRoammingData& settings = player->SettingRoammingData();
    settings.SetAuthToken("first");
    settings.SetAuthToken("second");
    CHECK(settings.authToken == "first");
    CHECK(settings.IsNameEmpty());
    BaseUserServerData profile = player->GetServerUserData();
    // The profile takes the substitute from UserName, although the stored name is still empty.
    CHECK(profile.name == settings.UserName());
    CHECK(profile.power > 0);
    settings.graphicQuantity = GraphicsLevel::HIGH;
    player->RefreshData();
    // A refresh must not put a default in place of the level the player has chosen.
    CHECK(settings.graphicQuantity == GraphicsLevel::HIGH);
}
