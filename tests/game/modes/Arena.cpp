// The arena from the menu to its rewards, against the local server.
#include "engine/services/Device.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UICountDow.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/SeasonGame.hpp"

// Drops the cached record first, so that the checks see what the server holds and not what the
// client remembered from an earlier call.
static RankedPlayer ArenaRecordOnServer() {
    ArenaService::Instance().CleanCacheYourData();
    ServerResult<RankedPlayer> own;
    ArenaService::Instance().GetData(own, false);
    return own.Succeeded();
}

// A route for tests alone: it locks the account of whoever calls it. The last test here posts to
// it, because a locked account cannot be reached by playing.
static RouteReply LockOwnAccount(RouteCall& call) {
    call.player.profile.isLocked = true;
    return RouteReply::Success(0);
}
AT_START(LocalGameServer::Add({{"test-lock-me", LockOwnAccount}}));

TEST_CASE("An arena battle costs one entry, and pays and counts once however it ends") {
    enum End { Victory, Defeat, GiveUp, TimeOut };
    SeasonGame game;
    // The four battles share one game, so the server's total has to grow from 1 to 4. A battle
    // counted twice or not at all would shift the later numbers too.
    int battles = 0;
    for (End end : {Victory, Defeat, GiveUp, TimeOut}) {
        CAPTURE(end);
        // Entries and coins are read before the battle, so the price is noticed no matter when it
        // is taken. The score is read after the start, so a change comes from the ending.
        int entries = game.Owned(ItemType::ArenaStamina), coins = game.Owned(ItemType::ArenaCoin);
        game.BeginArena();
        int score = ArenaRecordOnServer()->Score;
        if (end == GiveUp) {
            game.Tap("pause");
            game.Tap("buttonYes");
        }
        // A battle lasts 2:30, which is 150 seconds, so a jump of 157 goes past its end.
        if (end == TimeOut) GameSetup::Time().AddTimeServer(157);
        // EndArena takes the side that loses, so a victory names the enemy.
        if (end == Victory || end == Defeat) game.EndArena(end == Victory ? TeamType::Enemy : TeamType::Ally);
        game.Await(PanelType::PanelVictoryArena);
        game.play.SavePictures(fmt::format("ArenaResult{}", int(end)));
        // The victory comes first and makes a streak of 1. Each of the other endings has to show
        // 0, giving up and running out of time included.
        CHECK(game.Text("textStreak") == (end == Victory ? "1" : "0"));
        // Compares two conditions: the full time must be shown after a timeout, and must not be
        // shown after the other endings.
        CHECK((game.Text("textBattleTime").find("2:30") != std::string::npos) == (end == TimeOut));
        game.Open(PanelType::PanelShop)->Close(true);  // covering the result must not settle the battle twice
        game.play.Run(1);

        game.Tap("buttonRetry");
        game.AwaitMenu();
        CHECK(game.IsOnTop(PanelType::PopupArenaOptionSelect));
        CHECK(game.Owned(ItemType::ArenaStamina) == entries - 1);
        // Everything but a victory pays the consolation of 15 coins. Starting from 100, for
        // example, the four battles lead to 140, 155, 170 and 185.
        CHECK(game.Owned(ItemType::ArenaCoin) == coins + (end == Victory ? 40 : 15));
        RankedPlayer own = ArenaRecordOnServer();
        CHECK(own->TotalBattle == ++battles);
        // Covers both directions: the score has to rise after a victory, and may stay or fall
        // otherwise, but not rise.
        CHECK((own->Score > score) == (end == Victory));
    }

    game.OpenHub(PanelType::PanelArena);
    game.play.SavePictures("ArenaTabTop");
    // TabLog has to come last, since the checks below read the log and tap the revenge button in
    // it.
    for (const char* tab : {"TabLeague", "TabRewards", "TabGoals", "TabAchievements", "TabShop", "TabLog"}) {
        game.Tap(tab);
        game.play.SavePictures(std::string("Arena") + tab);
    }
    CHECK(game.Text("textLog").starts_with("Attack"));
    game.Tap("buttonRevenge");
    game.Await(PanelType::PanelBattleStatArena);
    game.play.Run(1);
    game.play.SavePictures("ArenaOpening");
}

TEST_CASE("The opponent waits for the opening, hits by the arena's factor, and keeps each hero's health") {
    SeasonGame game;
    game.OpenHub(PanelType::PanelArena);
    game.ClickAnyway("RankingRow");
    CHECK(game.IsOnTop(PanelType::PopupRankHeroInfo));
    game.play.SavePictures("ArenaPlayer");
    game->CloseTopPanel(true);
    // This switch is shared by the whole program, so it has to be turned on again before the
    // opponents can be fetched.
    Device::network = false;
    game.Tap("buttonStart");
    CHECK(game.IsOnTop(PanelType::PanelArena));  // without a network, the list of opponents does not open
    Device::network = true;
    game.play.Run(1);
    game.Tap("buttonStart");
    game.play.SavePictures("ArenaOpponents");
    game.Tap("buttonFight");
    game.Await(PanelType::PanelBattleStatArena);
    ArenaManager& arena = *ArenaManager::Instance();
    CHECK(arena.unit->Position().x == doctest::Approx(arena.positionAI.x));
    // The two sides are weakened by different factors. With a base damage of 1000 the opponent
    // hits for 140, while a player's hero with 1000 hits for 200.
    CHECK(arena.unit->BaseDamage() == doctest::Approx(arena.unit->unitData->GetBaseStat(StatType::Damage) * 0.14));
    DynamicUnit& hero = *BattleManager::Instance()->player;
    CHECK(hero.Damage() == doctest::Approx(hero.unitData->Damage() * 0.2));
    BattleSceneManager& hud = *BattleSceneManager::Instance();
    CHECK(hud.battleArena->name->text == GameData::Instance().arenaEnemyData->name);
    CHECK(hud.GetTime() == "02:30");

    // Gives the opponent a second hero as a copy of the first, so that there is somebody to change
    // to, whoever the server offered.
    arena.unitDatas.resize(2, arena.unitDatas[0]);
    CHECK(!arena.AIChangeHero(false, false));  // refused during the first five seconds
    // Marks the first hero with a quarter of his health, so that he can be told from his identical
    // copy after each change.
    arena.unit->SetHealth(arena.unit->MaxHealth() / 4);
    // No time has passed since the refusal above: with true as its first argument, the change goes
    // through despite the five seconds.
    REQUIRE(arena.AIChangeHero(true, false));
    CHECK(arena.unit->HealthPercent() == 1);
    // The hero who left keeps his quarter while he is away, and the one who came in starts with
    // full health.
    CHECK(arena.GetHealthPercentUnitSub() == doctest::Approx(0.25));

    // The death of another enemy must not affect the opponent's hero.
    game.Kill(*UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, {9, 0}));
    CHECK(arena.unit->HealthPercent() == 1);
    // Death of the hero in the field brings back the other one, with the quarter he had when he
    // left and not healed.
    game.Kill(*arena.unit);
    CHECK(arena.unit->HealthPercent() == doctest::Approx(0.25));
    CHECK(arena.unit->IsImmortal());
    // One hero is dead now, so even the kind of change that ignored the waiting time is refused.
    CHECK(!arena.AIChangeHero(true, false));
    BattleManager::Instance()->subUnitData = {UnitType::Davadezu, 1};
    game.AwaitFight();
    game.play.SavePictures("ArenaFight");

    // Damage counts even if the attacker no longer reports it, like a hero who was replaced while his arrow was flying.
    const BattleManager& battle = *BattleManager::Instance();
    // Runs the same check in both directions: first the opponent hits the player's hero, then the
    // reverse.
    for (DynamicUnit* victim : {&hero, static_cast<DynamicUnit*>(&*arena.unit)}) {
        DynamicUnit& attacker = victim == &hero ? *arena.unit : hero;
        // Bound by reference, so that the total can be read again after the hit. The copy in
        // before keeps the old value.
        const float& total = victim == &hero ? battle.totalTakeDamageMain : battle.totalDamageMain;
        // Without listeners on the attacker's side, the total can grow solely through what the
        // victim reports.
        attacker.OnDealDamage.Clear();
        victim->SetArmor(100);
        REQUIRE(game.play.RunUntil([&] { return !victim->IsImmortal(); }, 5));  // heroes are immortal during their skills
        float health = victim->Health(), before = total;
        victim->TakeDamage({.damage = 100, .attacker = attacker});
        CHECK(victim->Health() < health);
        // The total has to match the health that was really lost, which armor may make different
        // from the 100 dealt.
        CHECK(total - before == doctest::Approx(health - victim->Health()));
    }

    // The opponent goes on fighting during the next four seconds, and the hero's death would
    // disturb the check of the button.
    hero.SetImmortal(true);
    const UICountDow& change = *SceneObject::Root().Find("HUD")->Find("changeHeroButton")->Get<UICountDow>();
    CHECK_FALSE(change.CanUse());  // the cooldown only starts when the opening screen has closed
    game.play.Run(4);
    CHECK(change.CanUse());
}

TEST_CASE("An arena result that the server missed is reported when it is back") {
    SeasonGame game;
    // The first round is a victory and the second a defeat, so the battles on the server go to 1
    // and 2 while the victories stay at 1.
    for (int round = 0; TeamType loser : {TeamType::Enemy, TeamType::Ally}) {
        game.BeginArena();
        // The server goes down after the battle has begun and before it ends, so the start is
        // known to it and the result is not.
        game.SetServerUp(false);
        game.EndArena(loser);
        game.Tap("buttonArena");
        game.AwaitMenu();
        game.SetServerUp(true);
        // Two visits, because the first one delivers the missed result and the second must not
        // deliver it again.
        for (int visit = 0; visit < 2; visit++) game.OpenHub(PanelType::PanelArena);
        CHECK(ArenaRecordOnServer()->TotalBattle == ++round);
        CHECK(ArenaRecordOnServer()->WinBattle == 1);
        IQuest& points = QuestOn(ArenaAchievementManager::Instance(), QuestTagetType::ArenaFirstRankOther);
        // The quest's count has to reach the score, but may be higher.
        CHECK(points.Count() >= ArenaRecordOnServer()->Score);
    }
}

TEST_CASE("In the main menu, a red dot tells of the arena's reward as soon as the season has ended") {
    SeasonGame game;
    game.BeginArena();
    game.EndArena(TeamType::Enemy);
    game.Tap("buttonMainMenu");
    game.AwaitMenu();
    // Stops shortly before the end of the season, so that it ends while the menu is running. The
    // badge has to find out without a visit to the arena.
    GameSetup::Time().AddTimeServer(game.Records().arenaUserData.TimeResetSeason() - 5);
    game.play.Run(15);
    // Static, because the callback captures nothing and can still write to it. The answer may
    // arrive later, so the game runs on before the check.
    static bool hasReward = false;
    UIBaseBadge::CanShowBadge({BadgeType::ArenaRankingReward}, [](bool isShown) { hasReward = isShown; });
    game.play.Run(1);
    CHECK(hasReward);
}

TEST_CASE("Every arena season that was played pays its reward once") {
    SeasonGame game;
    for (int season = 0; season < 2; season++) {
        game.BeginArena();
        game.EndArena(TeamType::Enemy);
        game.Tap("buttonMainMenu");
        game.AwaitMenu();
        // Ends the season without claiming, so that two rewards are waiting when the hub is
        // opened.
        game.PassSeason(game.Records().arenaUserData);
    }
    game.OpenHub(PanelType::PanelArena);  // opens at the first tap, though two seasons have ended
    int coins = game.Owned(ItemType::ArenaCoin);
    // Looks up the panel at each call, so the same check serves before and after the claim.
    auto hasDot = [&] {
        return game->GetPanel(PanelType::PanelArena)->Object().Find("TabTop")->GetInChildren<UIBaseBadge>()->IsShown();
    };
    CHECK(hasDot());
    game.SetServerUp(false);
    game.Tap("buttonClaim");  // gets no answer, so the player can try again
    game.SetServerUp(true);
    game.Tap("buttonClaim");
    game.play.SavePictures("ArenaSeasonReward");
    // Each season shows its own reward, so there are two messages to confirm.
    for (int season = 0; season < 2; season++) game.Tap("buttonOk");
    CHECK_FALSE(hasDot());
    CHECK(game.Owned(ItemType::ArenaCoin) == coins + 2 * 150);  // the reward of Bronze II
    // Opening the hub again and pressing the claim button once more must not pay a second time.
    game.OpenHub(PanelType::PanelArena);
    game.ClickAnyway("buttonClaim");
    CHECK(game.Owned(ItemType::ArenaCoin) == coins + 2 * 150);
}

TEST_CASE("Other opponents are free five times, then dearer each time, free when none come, and stay") {
    SeasonGame game;
    // Searches every active label on the screen for the general error text, so a toast from an
    // earlier step would be found as well.
    auto isToldOfFailure = [] {
        for (Label& label : SceneObject::Root().GetAllInChildren<Label>(SceneObject::ActiveOnly))
            if (label.text == GameLocalize::GetText("common/error")) return true;
        return false;
    };
    game.OpenHub(PanelType::PanelArena);
    game.Tap("buttonStart");
    // One click more than there are free refreshes: the sixth must neither count nor push the
    // number below 0.
    for (int i = 0; i < 6; i++) game.ClickAnyway("buttonRefresh");
    CHECK(game.Records().arenaUserData.refreshOptionFree == 5);
    CHECK(game.Text("textRefresh") == "Refresh 0/5");
    // The failed attempt in the middle costs nothing. After it the price is 50, the next step
    // after 25.
    for (auto [isUp, price] : {std::pair(true, 25), {false, 0}, {true, 50}}) {
        int gems = game.Owned(ItemType::Gem);
        game.SetServerUp(isUp);
        game.play.Run(3);  // waits until earlier toasts have faded
        game.Tap("buttonGem");
        game.Tap("buttonYes");
        CHECK(game.Owned(ItemType::Gem) == gems - price);
        CHECK(isToldOfFailure() == !isUp);
        // What follows applies to the failure alone: the list says that it is empty, and the
        // server comes back for the next purchase.
        if (isUp) continue;
        CHECK(game->GetPanelTop()->Object().Find("goEmpty")->IsActive());
        game.play.SavePictures("ArenaNoOpponents");
        game.SetServerUp(true);
    }
    // Puts one name on each line, so the number of line breaks is the number of opponents, and two
    // lists can be compared as text.
    auto offered = [&] {
        std::string names;
        for (Label& label : game->GetPanelTop()->Object().GetAllInChildren<Label>(SceneObject::ActiveOnly))
            if (label.Name() == "textName") names += label.text + "\n";
        return names;
    };
    std::string bought = offered();
    CHECK(std::ranges::count(bought, '\n') == 5);
    // Closing and reopening must show the same opponents, or the player would lose those he has
    // just paid for.
    game.ClickAnyway("buttonClose");
    game.Tap("buttonStart");
    CHECK(offered() == bought);
}

TEST_CASE("The shops of arena and survival sell up to their limits") {
    SeasonGame game;
    for (auto [hub, currency] :
         {std::pair(PanelType::PanelArena, ItemType::ArenaCoin), {PanelType::PanelSurvival, ItemType::GloryBadge}}) {
        game.OpenHub(hub);
        game.Tap("TabShop");
        Ref<Button> last =
            game->GetPanelTop()->Object().Find("Shop")->Find("items")->Child(7)->Find("buttonClick")->Get<Button>();
        size_t pieces = PlayerSave().AccessoryRoamingData().GetEquipments().size();
        // The piece costs 2500. With 2499 the purchase fails, adding 2501 makes 5000, and one
        // purchase leaves 2500. That would pay for another, so the third click is stopped by the
        // limit and not by a lack of coins.
        for (int funds : {2499, 2501, 0}) {  // first too few coins, then enough for two purchases, then sold out
            DataUtility::AddData({funds, currency}, "test", false);
            last->Click();
            game.play.Run(0.6);
            // When sold out, the click has no effect and the hub stays on top. In the other two
            // cases a window opens over it, even if the coins do not suffice.
            CHECK(game.IsOnTop(hub) == (funds == 0));
            if (funds > 0) game.Tap("buttonYes");
            while (!game.IsOnTop(hub)) game->CloseTopPanel(true);
        }
        CHECK(game.Owned(currency) == 2500);
        CHECK(PlayerSave().AccessoryRoamingData().GetEquipments().size() == pieces + 1);
    }
}

TEST_CASE("The shops of arena and survival give their free offer for a video, up to its limit") {
    SeasonGame game;
    // The video ads have to be set up and loaded before the shop can offer one.
    AdsManager::Instance().Init();
    AdsManager::Instance().LoadRewardAds();
    SeasonUserData* records[] = {&game.Records().arenaUserData, &game.Records().survivalUserData};
    for (int i = 0; PanelType hub : {PanelType::PanelArena, PanelType::PanelSurvival}) {
        SeasonUserData& record = *records[i++];
        game.OpenHub(hub);
        game.Tap("TabShop");
        Ref<Button> free =
            game->GetPanelTop()->Object().Find("Shop")->Find("items")->Child(0)->Find("buttonClick")->Get<Button>();
        // Runs until the record itself says that the limit is reached, so the test does not depend
        // on how many videos are allowed.
        for (int taken = 1; record.CanShowAdsShop(); taken++) {
            free->Click();
            REQUIRE(game.play.RunUntil([&] { return game.IsOnTop(PanelType::PopupGetReward); }, 60));
            // The first entry belongs to the free offer and has to grow by exactly one with each
            // video.
            REQUIRE(record.LimitItemShops()[0] == taken);
            game->CloseTopPanel(true);
            game.play.Run(2);
        }
        // The loop would also end at once if no video were ever on offer, and this catches that.
        CHECK(record.LimitItemShops()[0] > 0);
        free->Click();
        // RunUntil gives false when its time is up, so this means that nothing covered the hub for
        // ten seconds.
        CHECK(!game.play.RunUntil([&] { return !game.IsOnTop(hub); }, 10));
    }
}

TEST_CASE("A season's hub closes by itself when the season ends, and stays shut for a locked account") {
    SeasonGame game;
    SeasonUserData* records[] = {&game.Records().arenaUserData, &game.Records().survivalUserData};
    for (int i = 0; PanelType hub : {PanelType::PanelArena, PanelType::PanelSurvival}) {
        CAPTURE(NameOf(hub));
        game.OpenHub(hub);
        // The first visit fetches the season, so that its end can be read from the record. The hub
        // is then opened anew close to that end.
        game->CloseAllMenu();
        GameSetup::Time().AddTimeServer(records[i++]->TimeResetSeason() - 100);
        game.Open(hub);
        World::Pause(true);  // the device sleeps for a while
        // Of the 100 seconds left, 90 pass during the sleep. The hub must still be open afterwards
        // and close within the next 20. If it ignored the sleep, it would have 100 seconds to go
        // and miss that limit.
        Clock::real += 90;
        World::Pause(false);
        CHECK(game.IsOnTop(hub));
        REQUIRE(game.play.RunUntil([&] { return !game.IsOnTop(hub); }, 20));
        game.play.Run(0.6);
        CHECK(game->GetPanelTop()->Object().Find("buttonYes")->GetInChildren<Label>()->text == "OK");
        game.Tap("buttonYes");
        CHECK(!game->IsShowing(hub));
        game.Open(hub);  // the hub reads the new season
        game->CloseAllMenu();
    }

    ServerResult<int> locked;
    GameClient::Instance().CreateAndParsePOST<int>("test-lock-me", {}, locked, false);
    locked.Succeeded();
    // Both services may still hold what they read before the account was locked. Clearing them
    // makes the hubs ask the server again.
    ArenaService::Instance().CleanCache();
    SurvivalService::Instance().CleanCache();
    for (PanelType hub : {PanelType::PanelArena, PanelType::PanelSurvival}) {
        Ref<IBasePanel> screen = game.Open(hub);
        // A locked account sees the message without the tabs behind it, and confirming it closes
        // the hub as well.
        CHECK(!screen->Object().Find("tabsGo")->IsActive());
        game.Tap("buttonYes");
        CHECK(!game->GetPanelTop());
    }
}
