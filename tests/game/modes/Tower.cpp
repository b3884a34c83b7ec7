/*
 * Drives the tower mode as a player would, by taps on its screens and by real battles, and
 * compares the outcome with the save and with the tables in BaseData. Many of the expected prices,
 * rewards and enemies are read from TowerSheets, so the checks follow changes of balance there.
 * Each test builds its own ModePlayer, through which menus and battles run, while ClearedFloors
 * and PlayerSave set up progress directly. Where a battle is expected, AwaitBattle has to follow
 * the tap that enters it, before the battle is used.
 */
#include <doctest/doctest.h>

#include <cstdlib>
#include <set>

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/tower/UIShopTowerItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"
#include "tests/support/ModePlayer.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/Support.hpp"

namespace {
// Returns a reference into the save, so tests also assign progress through it. With 19 floors
// cleared, the next one is floor 20, which is row 19 of the floors table.
int& ClearedFloors() { return PlayerSave().TowerRoamingData().floorAvailable; }
TowerTable& TowerSheets() { return BaseData::Instance().TowerData(); }
int TowerKeys() { return AmountOwned(ItemType::TowerKey); }

// Needs a screen that shows "buttonTower", and returns right after the tap that starts the battle.
// The caller must call AwaitBattle before it uses menu.battle.
void EnterNextFloor(ModePlayer& menu) {
    menu.Tap("buttonTower");
    menu.Tap("buttonSelectTeam");
    menu.play.SavePictures("floor");
    menu.Tap("buttonBattle");
}
}  // namespace

TEST_CASE("A won floor costs one key and pays once, and the next one follows") {
    ModePlayer menu;
    PlayerSave().CurrencyRoammingData().towerKey = 2;
    int coins = AmountOwned(ItemType::Coin);
    EnterNextFloor(menu);
    menu.AwaitBattle();
    // Entering has charged nothing yet. The key is taken with the victory, which is why a defeat
    // has nothing to give back.
    CHECK(TowerKeys() == 2);
    menu.Win(PanelType::PanelVictoryTower);
    menu.play.SavePictures("towerVictory");

    menu.Open(PanelType::PanelShop);  // hides the result, which is then shown again
    menu->CloseTopPanel();
    menu.play.Run(0.5);
    // If the result paid each time it is shown, there would be no key left here and the coins
    // would have grown by two rewards.
    CHECK(ClearedFloors() == 1);
    CHECK(TowerKeys() == 1);
    CHECK(AmountOwned(ItemType::Coin) == coins + TowerSheets().floors[0].itemRewards[0]->quantity);

    CHECK(menu.Text("textNextFloor") == "Floor 2");
    // Rows count from 0, so floor 2 is row 1.
    CHECK(menu.Text("textFloorPower") == std::to_string(TowerSheets().floors[1].CPEnemy()));
    menu.Tap("buttonNext");
    menu.AwaitBattle();
    menu.Win(PanelType::PanelVictoryTower);
    CHECK(menu.Text("textFloor") == "Floor 2");
    CHECK(TowerKeys() == 0);
    menu.Tap("buttonNext");  // has no effect, since the player has no key left
    CHECK(menu->IsShowing(PanelType::PanelVictoryTower));

    menu.Tap("buttonMode");
    menu.AwaitMenu();
    REQUIRE(menu->IsShowing(PanelType::PanelTower));
    CHECK(menu.Text("Board/textTitle") == "Floor 3");
    menu.Tap("buttonSelectTeam");
    menu.Tap("buttonBattle");
    // Leaves enough time for a battle scene to load, so that a battle entered without a key would
    // be noticed by the next check.
    menu.play.Run(2);
    CHECK(Scenes::Active() == "MenuScene");
}

TEST_CASE("A floor that is lost or left costs no key") {
    ModePlayer menu;
    EnterNextFloor(menu);
    menu.AwaitBattle();
    // Reports the defeat to the battle directly, so the test need not wait until the heroes die.
    menu.battle->OnComplete(BattleResultType::Lose, true);
    menu.Await(PanelType::PanelDefeat);
    menu.Tap("buttonRetry");
    menu.AwaitBattle();
    menu.LeaveBattle();
    CHECK(ClearedFloors() == 0);
    // A new player begins with 3 keys, and neither the defeat nor leaving the retried battle has
    // taken one.
    CHECK(TowerKeys() == 3);
}

TEST_CASE("The tower screen follows the player's progress") {
    // The title names the floor after the last cleared one, and the rewards belong to the next
    // multiple of ten from there: 19 cleared gives floors 20 and 20, but 20 cleared gives 21 and
    // 30. At 50 no floor is left, so the title stays at 50 and the floor cannot be entered.
    struct {
        int cleared;
        std::string_view title, tenth;
        bool canEnter;
    } cases[] = {{0, "Floor 1", "Floor 10 rewards", true},
                 {19, "Floor 20", "Floor 20 rewards", true},
                 {20, "Floor 21", "Floor 30 rewards", true},
                 {50, "Floor 50", "Floor 50 rewards", false}};
    ModePlayer menu;
    for (const auto& each : cases) {
        CAPTURE(each.cleared);
        // Has to be set before the panel opens. The menus are closed at the end of each pass, so
        // that the next opening shows the new number.
        ClearedFloors() = each.cleared;
        Ref<IBasePanel> tower = menu.Open(PanelType::PanelTower);
        if (each.cleared == 19) menu.play.SavePictures("tower");
        CHECK(menu.Text("Board/textTitle") == each.title);
        CHECK(menu.Text("textTenFloors") == each.tenth);
        CHECK(menu.Sees("buttonSelectTeam") == each.canEnter);
        CHECK(menu.Sees("goLowerFloor") != each.canEnter);
        CHECK(tower->Object().Find("itemTenFloors")->Get<UIBaseItems>()->items[0].IsUIBlack() != each.canEnter);
        menu->CloseAllMenu();
    }
}

TEST_CASE("Purifying spends all keys, and a video does it once a day") {
    ModePlayer menu;
    menu.Open(PanelType::PanelTower);
    menu.Tap("buttonPurify");
    CHECK_FALSE(menu->IsShowing(PanelType::PopupClaimPurify));  // nothing opens, since no floor is cleared
    menu->CloseAllMenu();

    // doctest runs the whole test case once for each subcase, so both begin here with the same 2
    // floors and all keys.
    ClearedFloors() = 2;  // each cleared floor pays one demon seed
    // 3 keys times 2 cleared floors, at one seed each.
    int expected = 6;
    SUBCASE("with keys") {
        menu.Open(PanelType::PanelTower);
        menu.Tap("buttonPurify");
        menu.play.SavePictures("purify");
        menu.Tap("buttonConfirm");
        CHECK(PlayerSave().TowerRoamingData().numberPurify == 3);
    }
    SUBCASE("for a video") {
        // A video counts as a single purification, so 2 floors pay 2 seeds, although the player
        // has no key.
        expected = 2;
        PlayerSave().CurrencyRoammingData().towerKey = 0;
        menu.Open(PanelType::PanelTower);
        menu.play.SavePictures("towerVideo");
        menu.Tap("buttonPurifyAds");
        menu.Tap("buttonAds");
        // The video has to end before the reward popup can appear.
        menu.play.Run(5);
    }
    CHECK(CloseRewardPopup(menu));
    CHECK(AmountOwned(ItemType::DemonSeed) == expected);
    CHECK(TowerKeys() == 0);
    CHECK_FALSE(menu.Sees("buttonPurifyAds"));
}

TEST_CASE("The tower shop sells open offers again and again, and floor offers once") {
    ModePlayer menu;
    DataUtility::AddData({1000, ItemType::DemonSeed}, "test", false);
    ClearedFloors() = 19;
    Ref<IBasePanel> shop = menu.Open(PanelType::PanelShopTower);
    menu.play.SavePictures("towerShop");
    // Buys the offer that the button lookup finds on the open tab, and expects a reward popup, so
    // it only suits purchases that succeed.
    auto buy = [&] {
        menu.Tap("buttonClick");
        menu.Tap("buttonYes");
        CHECK(CloseRewardPopup(menu));
    };
    buy();
    buy();
    int left = 1000 - 2 * TowerSheets().shopItems[0].quantitySpent;
    CHECK(AmountOwned(ItemType::DemonSeed) == left);

    menu.Tap("tabLocked");
    buy();
    menu.play.SavePictures("towerShopLocked");
    left -= TowerSheets().shopItemLocks[0].quantitySpent;
    CHECK(menu.Text("pageLocked/Rows/TowerShopLockItem/textLimit").ends_with(" 0/1"));
    // The rows are fetched so that BuyItem can be called without the button and its question. The
    // limits must therefore hold in BuyItem itself, not only in what the screen lets the player
    // tap.
    Refs<UIShopTowerItem> rows = shop->Object().Find("pageLocked")->GetAllInChildren<UIShopTowerItem>();
    rows[0].BuyItem();  // buys nothing: this offer is sold out
    rows[1].BuyItem();  // buys nothing: this offer needs floor 20
    CHECK(AmountOwned(ItemType::DemonSeed) == left);

    ClearedFloors() = 20;
    // Replaces the second offer with one whose item the player has to select first. Floor 20 is
    // now cleared, so the missing choice is what still holds the purchase back.
    rows[1].SetData({10, std::make_shared<BaseItem>(1, ItemType::ExpHeroSelect), {}, 0, 20}, 1);
    rows[1].HandleOnButtonClick();
    CHECK(menu->GetPanelTop() == shop);  // no popup opens, since the player has not chosen an item yet
    // Stores the choice under the key by which the row looks it up. The purchase then hands out
    // the chosen 7 dust instead of the selection item.
    PlayerSave().EquipmentSelectRoamingData().SetItem(DataUtility::GetKeyItemSelect("shop_tower", 1, 0),
                                                      {7, ItemType::MagicDust});
    rows[1].BuyItem();
    CHECK(AmountOwned(ItemType::MagicDust) == 7);
}

TEST_CASE("Every enemy is met in the tower") {
    ModePlayer menu;
    std::set<UnitType> met{UnitType::Lizzard, UnitType::Demo1, UnitType::Demo2};  // units that exist only for tests
    met.insert(UnitType::Vuzozudi_Demon);                                         // also met: appears when Vuzozudi_Human dies
    for (const FloorTowerData& floor : TowerSheets().floors)
        for (const EnemyFloorData& group : floor.enemys) met.insert(group.unitType);
    // Types below Goblin are not looked for. CHECK_MESSAGE goes on after a failure, so one run
    // names every missing enemy.
    for (UnitType type : ValuesOf<UnitType>())
        if (type >= UnitType::Goblin) CHECK_MESSAGE(met.contains(type), NameOf(type));
}

// Plays only every fifth floor, which has a boss. FLOORS=all plays the others too, which takes longer.
TEST_CASE("A floor brings the enemies of its row, and can be won") {
    // Static, because the spawn handler below is a lambda without captures and could not reach a
    // local map.
    static std::map<UnitType, int> spawned;
    ModePlayer menu;
    int step = std::getenv("FLOORS") ? 1 : 5;
    // Rows count from 0, so a step of 5 begins at row 4, the fifth floor, and goes on with rows 9
    // and 14.
    for (int floor = step - 1; floor < int(TowerSheets().floors.size()); floor += step) {
        CAPTURE(floor);
        // Chooses the floor directly, so neither progress nor keys limit which floors are played.
        BattleStartData::Instance().towerStageID = floor;
        ModeUtility::EnterBattle(GameMode::Tower);
        spawned.clear();
        menu.AwaitBattle();
        // These enemies were there before the handler is added, so it never reports them and they
        // have to be counted here.
        for (DynamicUnit& waiting : UnitManager::Instance()->GetEnemies()) spawned[waiting.unitType]++;
        BattleEventManager::OnUnitSpawn +=
            {menu.battle.Get(), [](BattleManager&, DynamicUnit& unit) { spawned[unit.unitType]++; }};
        if (floor == 14) menu.play.SavePictures("towerBoss");
        CHECK(menu.FightUntil([&] { return menu.battle->isComplete; }));
        CHECK(menu.battle->IsLastEnemyDead());
        // A floor may bring more units than its row lists, since some appear only during the
        // fight, so the quantity is a lower bound.
        for (const EnemyFloorData& group : TowerSheets().floors[size_t(floor)].enemys)
            CHECK_MESSAGE(spawned[group.unitType] >= group.quantity, NameOf(group.unitType));
    }
}
