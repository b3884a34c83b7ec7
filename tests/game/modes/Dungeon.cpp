/*
 * Plays the daily dungeons from the menu to their results and compares the entries, coins and gems
 * in the save before and after. Battles are mostly steered by writing the kill count and the
 * clock, so that a chosen ending comes within moments. Two cases differ: one adds up the
 * campaign's rewards without any battle, and the last one really fights. Dungeon choices travel
 * through the shared BattleStartData, which the menu or the test has to fill before a battle
 * starts.
 */
#include <doctest/doctest.h>

#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIDailyDungeonBattle.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "tests/support/ModePlayer.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/Support.hpp"

namespace {
DailyDungeonUserData& GoldEntries() { return PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold); }

// Starts at the main menu and stops before the battle. The choice made here is also what
// GoldOfMilestones reads later.
void OpenEasyGold(ModePlayer& menu) {
    menu.Tap("buttonDungeon");
    menu.play.SavePictures("dungeons");
    menu.Tap("Gold/buttonEnter");
    menu.play.SavePictures("difficulty");
    menu.Tap("Easy");
    menu.play.SavePictures("dungeonStage");
}
// Adds up the first count rewards of the dungeon that is currently chosen, so a dungeon must have
// been opened, and count may not exceed its number of rewards.
int GoldOfMilestones(size_t count) {
    int gold = 0;
    for (size_t i = 0; i < count; i++) gold += BattleStartData::Instance().GetDailyDungeonData().itemRewards[i]->quantity;
    return gold;
}
}  // namespace

// doctest runs the whole body anew for each subcase, so coins and entries start fresh, and the
// checks at the end hold for all three endings.
TEST_CASE("A won dungeon costs one entry and pays the milestones that were reached, once") {
    ModePlayer menu;
    int coins = AmountOwned(ItemType::Coin);
    OpenEasyGold(menu);
    menu.Tap("buttonBattle");
    menu.AwaitBattle();
    // Still 2 during the battle and 1 after the win: the entry is paid by winning, not by
    // starting.
    CHECK(GoldEntries().numberKey == 2);
    size_t milestones = 5;
    SUBCASE("the last milestone ends it") { menu.Win(PanelType::PanelVictoryDailyDungeon); }
    SUBCASE("the time runs out, also after a revive") {
        milestones = 3;
        menu.battle->numberEnemyKilled = 30;
        menu.play.Run(1);
        menu.play.SavePictures("dungeonBattle");
        // At 30 kills the third of five milestones is reached, and the bar has to stand at its
        // middle.
        CHECK(SceneObject::Root().GetInChildren<UIDailyDungeonBattle>()->bar->value == 0.5f);
        menu.battle->CompleteDailyDungeon(false);  // as when the hero dies, who can then be revived
        menu.Await(PanelType::PopupRevive);
        menu.Tap("buttonRevive");
        CHECK_FALSE(menu.battle->isComplete);
        CHECK_FALSE(menu.battle->isWon);  // or nothing could hurt him from now on
        // Puts the clock just before its end, so that the time runs out during the wait.
        menu.battle->timePlaying = 119.5f;
        menu.Await(PanelType::PanelVictoryDailyDungeon);
        menu.play.SavePictures("dungeonVictory");
        CHECK(menu.Text("textTime") == "00:00");
    }
    SUBCASE("who falls in the last seconds is not sold a revive") {
        milestones = 3;
        menu.battle->numberEnemyKilled = 30;
        menu.battle->timePlaying = 117;
        menu.battle->CompleteDailyDungeon(false);
        menu.Await(PanelType::PanelVictoryDailyDungeon);
        CHECK_FALSE(menu->GetPanel(PanelType::PopupRevive));  // it would have been offered, and then closed by itself
    }
    // Showing the result a second time must neither pay the milestones again nor take another
    // entry.
    menu.Open(PanelType::PanelShop);  // hides the result, which is then shown again
    menu->CloseTopPanel();
    menu.play.Run(0.5);
    CHECK(AmountOwned(ItemType::Coin) == coins + GoldOfMilestones(milestones));
    CHECK(GoldEntries().numberKey == 1);
    menu.Tap("buttonMode");
    menu.AwaitMenu();
    CHECK(menu->IsShowing(PanelType::PanelDailyDungeon));
}

TEST_CASE("A dungeon that is lost or left costs no entry") {
    ModePlayer menu;
    OpenEasyGold(menu);
    menu.Tap("buttonBattle");
    menu.AwaitBattle();
    // One kill short of the 10 that a first milestone would take if 30 kills make three, so the
    // end of the time counts as a defeat.
    menu.battle->numberEnemyKilled = 9;
    menu.battle->timePlaying = 119.5f;
    menu.Await(PanelType::PanelDefeat);
    menu.Tap("buttonRetry");
    menu.AwaitBattle();
    menu.LeaveBattle();
    // Two battles were started, one lost and one left, and both entries are still there.
    CHECK(GoldEntries().numberKey == 2);
    CHECK(GoldEntries().numberKeyPaid == 1);
}

TEST_CASE("An extra dungeon entry is bought once, and closed difficulties stay closed") {
    ModePlayer menu;
    int gems = AmountOwned(ItemType::Gem);
    // Hell is recorded as complete, and yet it has to stay closed below.
    GoldEntries().levelComplete[size_t(DailyDungeonLevel::Hell)] = true;
    menu.Open(PanelType::PanelDailyDungeon);
    menu.Tap("Gold/entries/buttonPlus");
    menu.Tap("buttonGem");
    CHECK(AmountOwned(ItemType::Gem) == gems - BaseData::Instance().DailyDungeonData().NumberGemPerRemainPaid);
    CHECK(GoldEntries().numberKey == 3);
    CHECK_FALSE(menu.Sees("Gold/entries/buttonPlus"));
    // The loop's step runs a second after each press, so a panel opened by one press would receive
    // the next.
    for (int press = 0; press < 5; press++, menu.play.Run(1)) menu.play.Press(Key::Confirm);
    CHECK_MESSAGE(menu.Place() == "PanelDailyDungeon", "pressing on does not use the entry");

    menu.Tap("Gold/buttonEnter");
    for (const char* closed : {"Hard", "Hell"}) menu.Tap(closed);
    CHECK_FALSE(menu->IsShowing(PanelType::PanelDailyDungeonStage));
    GoldEntries().numberKey = 0;
    menu.Tap("Easy");
    menu.Tap("buttonBattle");
    menu.play.Run(2);
    CHECK(Scenes::Active() == "MenuScene");
}

// Replays the experience of the first 60 stages on an account that starts at zero. A stage's
// reward is added before the dungeons are compared, because whoever clears the stage has that
// reward as well.
TEST_CASE("Who clears the stage that a difficulty names has the account's level for it, too") {
    ModePlayer menu;
    AccountRoamingData& account = PlayerSave().AccountRoamingData();
    account.level = account.exp = 0;
    for (int number = 0; number < 60; number++) {
        StageData& stage = BaseData::Instance()
                               .CampaignData()
                               .GetOrCreateChapter(number / 15)
                               .GetOrCreateMode(ChapterMode::Normal)
                               .GetStageOrCreate(number % 15, CampaignType::Normal);
        for (const auto& reward : stage.itemFirstReward)
            if (reward->type == ItemType::Exp && reward->id == 0) account.AddExp(reward->quantity);
        for (DailyDungeonType kind : {DailyDungeonType::Gold, DailyDungeonType::EnhancementStone, DailyDungeonType::ExpHero})
            for (DailyDungeonLevel level : {DailyDungeonLevel::Easy, DailyDungeonLevel::Normal, DailyDungeonLevel::Hard}) {
                const DailyDungeonData& dungeon = BaseData::Instance().DailyDungeonData().GetDungeonData(kind, level);
                const MapUnlockRequirement& opening = dungeon.mapUnlockRequirement;
                // Turns map and stage into one running number: map 1, stage 4 becomes 1 * 15 + 4 =
                // 19.
                if (opening.unlockMapId * 15 + opening.unlockStage == number)
                    CHECK(account.level >= dungeon.AccountLevelRequirement);
            }
    }
}

TEST_CASE("Each kind of dungeon can be cleared within its time") {
    ModePlayer menu;
    for (DailyDungeonType kind : ValuesOf<DailyDungeonType>()) {
        CAPTURE(NameOf(kind));
        BattleStartData::Instance().dungeonType = kind;
        BattleStartData::Instance().dungeonLevel = DailyDungeonLevel(int(kind));  // each kind is played on another difficulty
        ModeUtility::EnterBattle(GameMode::DailyDungeon);
        menu.AwaitBattle();
        CHECK(menu.FightUntil([&] { return menu.battle->isComplete; }));
        // A battle is also complete when its time runs out, so the full 50 kills are what proves
        // that the dungeon was cleared.
        CHECK(menu.battle->numberEnemyKilled == 50);
    }
}
