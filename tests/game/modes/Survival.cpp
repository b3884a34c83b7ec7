// Survival from the menu to its rewards, against the local server.
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/survival/ListSpawnEnemySurvival.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/modes/DangerousType.hpp"
#include "game/records/GameData.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/SeasonGame.hpp"

// The cache is emptied first, or the answer could be an older score kept by the client. The result
// is dereferenced without a check, so the server has to be up.
static int SurvivalScoreOnServer() {
    SurvivalService::Instance().CleanCache();
    ServerResult<RankedPlayer> own;
    SurvivalService::Instance().GetData(own, false);
    return own.Succeeded()->Score;
}

// Needs a loaded survival map, since neither the controller nor the list is checked for null.
static ListSpawnEnemySurvival& SurvivalList() {
    return *MapController::Instance()->Object().GetInChildren<ListSpawnEnemySurvival>();
}

TEST_CASE("A survival run costs one entry, offers soul stones, uploads its score, and the season pays") {
    SeasonGame game;
    game.OpenHub(PanelType::PanelSurvival);
    // Noted before the run: the entry must be gone afterwards, while the power must be the same,
    // whatever soul stones were chosen in between.
    int entries = game.Records().survivalUserData.stamina, power = GameData::Instance().GetPower();
    game.BeginSurvival();
    game.play.Run(1);
    Label* notice = NotificationManager::Instance()->texts->GetInChildren<Label>();
    REQUIRE(notice);
    CHECK(notice->text == "Reach wave 50 to skip waves");
    SurvivalManager& run = *SurvivalManager::Instance();
    // The first soul stone is offered at wave 3, and the fight has to stand still while the player
    // chooses.
    game.SurviveUntil([&] { return game.IsOnTop(PanelType::PanelSelectSoulStone); }, 60);
    CHECK(run.Wave() == 3);
    CHECK(GameSetup::Instance()->IsPause());
    game.play.Run(0.1);
    game.play.SavePictures("SurvivalStones");
    game.SurviveUntil([&] { return run.Wave() == 6; }, 60);
    CHECK(run.enemyDie == 41);
    game.play.Run(4);
    game.play.SavePictures("SurvivalFight");
    CHECK(BattleStartData::Instance().highestKilled == 41);
    game.Tap("buttonSoulStone");
    game.play.SavePictures("SurvivalStoneInfo");
    game.Tap("buttonClose");
    CHECK(!GameSetup::Instance()->IsPause());

    game.FallInSurvival();
    game.play.SavePictures("SurvivalResult");
    // Read while the run still exists, for comparison with the save now and with the server after
    // the return to the menu.
    int score = run.GetTotalRewardPoint();
    CHECK(GameData::Instance().GetPower() == power);
    CHECK(game.Records().survivalUserData.HighPoints == score);
    for (int press = 0; press < 2; press++) {  // the first one shows the focus; neither pays for another run
        game.play.Press(Key::Confirm);
        game.play.Run(0.5);
    }
    game.AwaitMenu();
    CHECK(game.IsOnTop(PanelType::PanelSurvival));
    CHECK(game.Records().survivalUserData.stamina == entries - 1);
    CHECK(SurvivalScoreOnServer() == score);
    for (const char* tab : {"TabFame", "TabRewards", "TabQuests", "TabAchievements", "TabShop", "TabTop"}) {
        game.Tap(tab);
        game.play.SavePictures(std::string("Survival") + tab);
    }

    // The season ends while the hub is open. The next tap has to bring the popup that asks for an
    // update instead of showing outdated data.
    game.PassSeason(game.Records().survivalUserData);
    game.Tap("TabFame");
    CHECK(game.IsOnTop(PanelType::PopupForceUpdateGame));
    game.Tap("buttonYes");
    int badges = game.Owned(ItemType::GloryBadge);
    game.OpenHub(PanelType::PanelSurvival);
    game.Tap("buttonClaim");
    int paid = game.Owned(ItemType::GloryBadge) - badges;
    CHECK(paid >= 150);
    game.OpenHub(PanelType::PanelSurvival);
    // The click is forced, because the reward is already claimed; the badges must not change even
    // so.
    game.ClickAnyway("buttonClaim");
    CHECK(game.Owned(ItemType::GloryBadge) == badges + paid);
}

TEST_CASE("A survival score that the server missed does not stand in the way of a lower one; leaving uploads none") {
    SeasonGame game;
    game.BeginSurvival();
    // Sets the points directly, so the run has a high score without a long fight.
    SurvivalManager::Instance()->enemyDeadPoint = 90000;
    game.SetServerUp(false);
    game.FallInSurvival();
    // The upload failed, so the best score must not be kept locally either. Otherwise the lower
    // score of the next run would not count as a new best.
    CHECK(game.Records().survivalUserData.HighPoints == 0);

    game.SetServerUp(true);
    game.Tap("buttonRetry");
    game.AwaitFight();
    SurvivalManager::Instance()->enemyDeadPoint = 900;
    game.FallInSurvival();
    // Asked from the run, because the 900 points are not yet the score: the time played is taken
    // into account as well.
    int score = SurvivalManager::Instance()->GetTotalRewardPoint();
    CHECK(game.Records().survivalUserData.HighPoints == score);

    game.Tap("buttonRetry");
    game.AwaitFight();
    // Far above the earlier score, so an upload on leaving would be visible on the server.
    SurvivalManager::Instance()->enemyDeadPoint = 90000;
    game.Tap("pause");
    game.Tap("buttonMainMenu");
    game.AwaitMenu();
    CHECK(SurvivalScoreOnServer() == score);
    game.SetServerUp(false);
    game.Open(PanelType::PanelSurvival);
    // Without the server, opening the hub ends in a dialog, and confirming it must not leave the
    // hub showing.
    game.Tap("buttonYes");
    CHECK(!game->IsShowing(PanelType::PanelSurvival));
}

TEST_CASE("A season's reward names the place that it pays for, whatever the ranking has shown before") {
    SeasonGame game;
    // On the second pass the hub is opened with the first score in the ranking, and only then is
    // the far higher one sent. What the client has seen is therefore outdated when the season
    // ends.
    for (int score : {14290, 5'000'000}) {
        SurvivalService::Instance().CleanCache();
        game.OpenHub(PanelType::PanelSurvival);
        ServerSurvivalUserData run;
        run.Score = score;
        run.Wave = 90;
        ServerResult<bool> sent;
        SurvivalService::Instance().UpdateScore(run, sent, true);
        CHECK(sent.Succeeded());
    }
    game->CloseAllMenu();
    game.PassSeason(game.Records().survivalUserData);
    SurvivalService::Instance().CleanCache();
    game.OpenHub(PanelType::PanelSurvival);
    game.Tap("buttonClaim");
    CHECK(game.Text("textDecription") == "You placed #1!");
}

TEST_CASE("A season that begins while the hub is open brings back the red dot of the shop's free offer") {
    SeasonGame game;
    game.OpenHub(PanelType::PanelSurvival);
    ServerResult<std::shared_ptr<SurvivalConfigData>> season;
    SurvivalService::Instance().GetConfig(season, false);
    // A copy with the next season number, handed to SetDataServer below as if the server had just
    // announced it.
    SurvivalConfigData next = *season.Succeeded();
    next.SeasonCurrent++;
    SurvivalUserData& saved = game.Records().survivalUserData;
    while (saved.CanShowAdsShop()) saved.BuyShopItem(0);
    // An empty answer means that no dot contradicts its state: first with the free offer used up,
    // then with it available again.
    CHECK(game.FindFalseDot() == "");
    saved.SetDataServer(next);
    CHECK(saved.CanShowAdsShop());
    CHECK(game.FindFalseDot() == "");
}

TEST_CASE("Survival's score, checkpoints, soul stones and skip follow their rules") {
    SeasonGame game;
    game.BeginSurvival();
    SurvivalManager& run = *SurvivalManager::Instance();
    SurvivalUserData& saved = game.Records().survivalUserData;
    BattleManager& battle = *BattleManager::Instance();
    int map = BattleStartData::Instance().survivalStageId;

    CHECK(run.GetEnemyDeadPoint(4, DangerousType::VeryHigh) == 500);
    run.enemyDeadPoint = 900;
    // 900 points lose one for each second at first, 900 - 200 = 700. After 700 seconds that would
    // leave 200, but the score has to stop at 300.
    for (auto [seconds, score] : {std::pair(200.f, 700), {700.f, 300}}) {
        battle.timePlaying = seconds;
        CHECK(run.GetTotalRewardPoint() == score);
    }
    SurvivalScoreSave estimate = SurvivalList().CalculateEnemyDeadPointPoint(0, 0, 10);
    CHECK(std::tuple(estimate.Wave, estimate.Time, estimate.Kill) == std::tuple(0, 81, 81));
    // Each row holds the best wave and the two expected answers of GetNextWaveSkip. 39 and 40 lie
    // on either side of the limit from which skipping is allowed, so 39 still answers like 0.
    for (auto [best, skip, required] : {std::tuple(0, 10, 50), {39, 10, 50}, {40, 50, 50}, {95, 90, 130}}) {
        saved.HighWaves = best;
        CHECK(run.GetNextWaveSkip(true) == skip);
        CHECK(run.GetNextWaveSkip(false) == required);
        CHECK(run.CanSkip() == (best >= 40));
    }
    // Reaching a wave stores a checkpoint if it is a multiple of ten; 39 is the counterexample.
    for (int wave : {10, 39, 40, 50}) {
        run.SetWave(wave);
        CHECK(bool(saved.GetScore(map, wave)) == (wave != 39));
    }

    saved.HighWaves = 45;
    run.SetWave(44);
    run.OnClickSkipSurvival();
    CHECK(!game.IsOnTop(PanelType::PopupWatchAds));  // no skip is offered, since it would lead back to wave 41

    saved.HighWaves = 0;
    run.SetWave(0);
    // A checkpoint made by hand: wave 40 with 5000 points, 600 seconds and 328 kills, which the
    // skip has to take over.
    saved.SetScore(map, 40, {40, 5000, 600, 328});
    // With half of his health gone, the hero shows whether the skip keeps the percentage while his
    // maximum may grow.
    battle.player->SetHealth(battle.player->MaxHealth() / 2);
    float healthBefore = battle.player->MaxHealth(), damageBefore = battle.player->Damage();
    run.SkipToWave(40);
    // Skipping to 40 means that wave 40 is done, so the run goes on at 41. That is the first wave
    // of the second loop of 40, hence level 2.
    CHECK(std::tuple(run.Wave(), run.level, run.enemyDeadPoint, run.enemyDie) == std::tuple(41, 2, 5000, 328));
    CHECK(battle.player->HealthPercent() == doctest::Approx(0.5));
    // The sum is compared, so it does not matter which of the two has grown.
    CHECK(battle.player->MaxHealth() + battle.player->Damage() > healthBefore + damageBefore);
    game.play.Run(1.1);
    Refs<DynamicUnit> enemies = UnitManager::Instance()->GetEnemies();
    // At wave 41 the addition is 41 * 3.5 = 143.5, cut down to 143.
    CHECK(enemies[enemies.Count() - 1].Level() == 7 + 143);  // the spawn point's level, plus 3.5 for each wave

    // Now the run is ahead of the checkpoint in points and kills, 90000 against 5000 and 400
    // against 328.
    run.SetWave(39);
    run.enemyDeadPoint = 90000;
    run.enemyDie = 400;
    int score = run.GetTotalRewardPoint();
    run.SkipToWave(40);  // the skip must not lower the score of a run that is already better
    CHECK(run.GetTotalRewardPoint() >= score);
    CHECK(run.enemyDie >= 400);

    // A soul stone recalculates the hero's stats. Running effects continue, and take back only what they gave.
    auto bonus = [&] { return battle.player->Damage() - battle.player->unitData->Damage(); };
    // The bonus is what the hero has beyond his unit data. The stone may change that data, but the
    // 50 must neither vanish nor double, and after the effect's one second exactly 50 must go.
    GamePlayUtility::GetAndInitEffect("Effect/DamageEffect", {.victim = battle.player, .duration = 1, .value = 50});
    run.SelectSoulStone(*run.GetRandomSoulStone(3), true);
    CHECK(bonus() == doctest::Approx(50));
    game.play.Run(1.2);
    CHECK(bonus() == doctest::Approx(0));

    // Takes stones until none is left to offer; 2000 is just a limit against an endless loop. A
    // stone that is already at its maximum must not be drawn, and in the end the draw has to
    // return nothing.
    for (int drawn = 0; drawn < 2000 && run.CanShowPanelSoulStone(); drawn++) {
        SoulStoneItemData stone = *run.GetRandomSoulStone(3);
        const CustomStatItemData* stack = run.GetSoulStoneStack(stone.data.key);
        REQUIRE((!stack || stack->value < stone.data.maxStat));
        run.SelectSoulStone(stone, false);
    }
    CHECK(!run.GetRandomSoulStone(3));
}

TEST_CASE("A hero who falls right after a wave chooses his soul stone when he is revived") {
    SeasonGame game;
    game.BeginSurvival();
    SurvivalManager& run = *SurvivalManager::Instance();
    // Wave 3 has begun, but none of its enemies has appeared.
    game.SurviveUntil([&] { return run.Wave() == 3 && SurvivalList().enemySpawnedCount == 0; }, 60);
    game.play.Run(SurvivalList().normalDelay - 0.38);  // until just before a soul stone is offered
    // Runs again on every poll, so it strikes the hero down once and then just waits for the
    // popup.
    auto fall = [&] {
        Ref<DynamicUnit> hero = BattleManager::Instance()->player;
        if (!hero->isDead) game.Kill(*hero);
        return game.IsOnTop(PanelType::PopupRevive);
    };
    REQUIRE(game.play.RunUntil(fall, 20));
    // Long enough for the delayed soul stone to come up. It must not cover the revive popup, but
    // wait until the hero lives again.
    game.play.Run(3);
    CHECK(game.IsOnTop(PanelType::PopupRevive));
    game.Tap("buttonRevive");
    game.Await(PanelType::PanelSelectSoulStone);
}

TEST_CASE("One loop of survival waves uses every point, and then begins again") {
    SeasonGame game;
    game.BeginSurvival();
    SurvivalManager& run = *SurvivalManager::Instance();
    ListSpawnEnemySurvival& list = SurvivalList();
    CHECK(list.Object().GetAllInChildren<SpawnEnemyPoint>().Count() == 328);
    // Short delays bring 40 waves within the 400 seconds allowed. The number of enemies is not
    // affected, so all 328 spawn points still have their turn.
    list.enemyDelay = 0.02f;
    list.normalDelay = list.bossDelay = 0.4f;
    game.SurviveUntil([&] { return run.Wave() == 41; }, 400);
    CHECK(run.enemyDie >= 328);
    CHECK(run.level == 2);
    // The index is back at the first enemy, as it must be for the second loop to start over.
    CHECK(list.lastEnemyIndex == 0);
    CHECK(list.enemySpawnedCount == 10);
}

TEST_CASE("Survival offers a veteran of wave 40 the skip once in each run, and its achievements pay once") {
    SeasonGame game;
    AdsManager::Instance().Init();
    AdsManager::Instance().LoadRewardAds();
    game.OpenHub(PanelType::PanelSurvival);
    // Written before the run starts, since the offer depends on the best wave. With 95 the skip
    // leads to 81, the first wave after two full loops of 40.
    game.Records().survivalUserData.HighWaves = 95;
    game.Tap("buttonStart");
    game.Await(PanelType::PopupWatchAds);
    CHECK(GameSetup::Instance()->IsPause());
    CHECK(game.Text("textDecription").find("81") != std::string::npos);
    game.Tap("buttonAds");
    // The wave changes only after the video has ended, hence the long wait.
    REQUIRE(game.play.RunUntil([] { return SurvivalManager::Instance()->Wave() == 81; }, 60));
    game.play.Run(1);
    CHECK(!GameSetup::Instance()->IsPause());
    // The same run must not offer a second skip, although the button can still be tapped.
    game.Tap("buttonSkip");
    CHECK(!game.IsOnTop(PanelType::PopupWatchAds));

    game.FallInSurvival();
    game.Tap("buttonSurvival");
    game.AwaitMenu();
    game.Tap("TabAchievements");
    for (int total : {100, 300}) {  // badges owned after each claim: claimed quests move to the end, so each tap claims another
        game.Tap("buttonClaim");
        game->CloseTopPanel(true);
        CHECK(game.Owned(ItemType::GloryBadge) == total);
    }
    // A new run offers the skip again, but its video button has to be disabled.
    game.BeginSurvival();  // although the day's video is used
    game.Await(PanelType::PopupWatchAds);
    CHECK(!game->GetPanelTop()->Object().Find("buttonAds")->Get<Button>()->interactable);
}
