/*
 * Checks the inventory grid, the tray that sells or smelts pieces, and the purchase of more room
 * for equipment. Pieces are put into the player's save first and then shown by widgets copied from
 * their templates, or by popups of the menu. The results are read from the grid's data, from its
 * cells and from the currencies in the save.
 */
#include "game/config/BaseData.hpp"
#include "game/config/equipment/GearTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/ui/inventory/PopupSellAll.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "tests/support/Menu.hpp"

static std::shared_ptr<BaseItem> FindPiece(int id) { return DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false); }

TEST_CASE("The grid lists stacks, equipment, blacked-out items and empty cells, in this order") {
    Menu menu;
    auto rare = FindPiece(11010), epic = FindPiece(12010), twin = FindPiece(12010);
    DataUtility::AddData({2, 5, ItemType::EnhancementStones}, "test", false);
    DataUtility::AddData({0, 9, ItemType::EnhancementStones}, "test", false);
    SceneObject& screen = Templates::Copy(*Templates::Load("UI/Patterns/Collection"));
    UIInventory& grid = *screen.GetInChildren<UIInventory>();
    // The piece to black out is passed as a copy, so the grid has to recognise it by its contents
    // and not by its pointer.
    grid.SetData({InventoryType::AllEquipment, InventoryType::EnhanceStone}, {}, SortType::RarityDown, 20,
                 {std::make_shared<BaseItem>(*epic)});

    REQUIRE(grid.datas.size() == 20);
    CHECK(grid.GetNumberOfCells(*grid.scrollRect) == 5);
    // The stack of 9 comes first although it was added last, so the order does not follow the
    // order of adding.
    CHECK((grid.datas[0]->quantity == 9 && grid.datas[1]->quantity == 5));
    // The blacked-out epic goes behind the rare piece, while its twin with the same id stays in
    // front.
    CHECK(BaseItems(grid.datas.begin() + 2, grid.datas.begin() + 6) == BaseItems{twin, rare, epic, nullptr});
    auto cell = [&](size_t place) -> UIBaseItem& {
        return *static_cast<UIInventoryItem*>(grid.scrollRect->CellAt(0))->baseItems[place];
    };
    CHECK((cell(4).IsUIBlack() && !cell(2).IsUIBlack()));

    // Takes the whole stack of 5 away. Its cell stays and shows "0".
    grid.AddQuantityItem(1, -5);
    CHECK(cell(1).textQuantity->text == "0");
    grid.SetBlackColor(BaseItem(1, ItemType::Gem), true);  // does nothing, since the grid has no gems

    // When the filter changes, items that lie in the tray stay deducted from their stacks, or blacked out.
    grid.OnAskSpentDatas += {grid,
                             [](UIInventory&, std::shared_ptr<BaseItem>& piece, BaseItems& spent) {
                                 spent = {piece, std::make_shared<BaseItem>(0, 4, ItemType::EnhancementStones)};
                             },
                             rare};
    PostEvent(nullptr, EventID::FilterInventory);
    // The refilled grid starts from what the player owns and deducts only what the handler
    // reports: 9 - 4 = 5 for the first stack. The second is back at 5, since the change made above
    // is not among the spent items.
    CHECK((grid.datas[0]->quantity == 5 && grid.datas[1]->quantity == 5));
    CHECK(cell(3).IsUIBlack());
}

TEST_CASE("A grid that has been scrolled down does not hide the few items that are left") {
    Menu menu;
    auto piece = FindPiece(11010);
    SceneObject& screen = Templates::Copy(*Templates::Load("UI/Patterns/Collection"));
    UIInventory& grid = *screen.GetInChildren<UIInventory>();
    // One piece repeated is enough to fill the rows. They hold five each, so 99 pieces still reach
    // row 19.
    grid.SetItems(BaseItems(100, piece), {}, 25);
    grid.scrollRect->SetPosition(0);
    grid.SetItems(BaseItems(99, piece), {}, 25);
    CHECK(grid.scrollRect->CellAt(19));  // the grid is still scrolled to its last row
    // With one piece left only row 0 has content, so the grid must come back up from the bottom to
    // show it.
    grid.SetItems({piece}, {}, 25);
    CHECK(grid.scrollRect->CellAt(0));

    // Unlike the repeated pointer above, these are sixty separate pieces added to the player's
    // inventory.
    BaseItems greyed(60);
    std::ranges::generate(greyed, [] { return FindPiece(12010); });
    grid.SetData({InventoryType::AllEquipment}, {}, SortType::RarityDown, 25);
    grid.scrollRect->SetPosition(0);
    grid.SetData({InventoryType::AllEquipment}, {}, SortType::RarityDown, 25, greyed);
    CHECK(grid.scrollRect->CellAt(0));
}

TEST_CASE("The tray pays once for what lies in it") {
    Menu menu;
    auto rare = FindPiece(11010), epic = FindPiece(12010), kept = FindPiece(12010);
    SceneObject& screen = Templates::Copy(*Templates::Load("UI/Patterns/Collection"), menu->Object());
    PopupSellAll& tray = Templates::Copy(*Templates::Load<PopupSellAll>("UI/Common/SellTray"), *screen.Find("Body"));
    auto owned = [](ItemType type) { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type); };
    int gold = owned(ItemType::Coin);
    menu.play.Run(0.5);
    CHECK(!tray.tray->scrollRect->TakesFocus());  // keys pass an empty tray
    menu.Tap("buttonSell");
    CHECK(menu->IsShowingMainMenu());  // an empty tray sells nothing

    // The rare piece is added twice but must be paid once. The click on the kept piece then takes
    // it out of the tray again.
    for (const auto& piece : {kept, rare, epic, rare}) tray.AddData(piece, true);
    static_cast<UIInventoryItem*>(tray.tray->scrollRect->CellAt(0))
        ->baseItems[size_t(tray.tray->GetItemIndex(*kept))]
        ->OnClickButton();
    menu.play.SavePictures("SellTray");
    // Everything above runs anew for each way of emptying the tray, and the checks after both
    // blocks hold for either.
    SUBCASE("sold") {
        menu.Tap("buttonSell");
        menu.Tap("buttonYes");  // the game asks, since the hero has no equipment yet
        CHECK(owned(ItemType::Coin) == gold + rare->GetCoinSell() + epic->GetCoinSell());
    }
    SUBCASE("smelted") {
        tray.IsSell = false;
        tray.Refresh();
        menu.Tap("buttonSmelt");
        menu.Tap("buttonYes");
        CHECK(owned(ItemType::MagicDust) > 0);
        CHECK(owned(ItemType::Coin) == gold);
    }
    CHECK(menu->IsShowing(PanelType::PopupGetReward));
    // Of the three pieces only the one taken out of the tray is left.
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipments().size() == 1);
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipment(*kept));
    CHECK(std::ranges::count(tray.items, nullptr) == 25);
}

TEST_CASE("Room for equipment is sold up to the limit, and never for nothing") {
    const GearTable& table = BaseData::Instance().GearData();
    // A step adds ten slots, and the last one is cut at the limit but costs the full price. With
    // 13 free, five taps give 13 slots for 2 steps. With 4 more than the limit already owned,
    // nothing is sold and nothing is paid.
    struct {
        int free, taps, slots, steps;
    } cases[] = {{100, 0, 10, 1}, {100, 2, 30, 3}, {13, 5, 13, 2}, {3, 0, 3, 1}, {-4, 0, 0, 0}};
    Menu menu;
    for (const auto& each : cases) {
        CAPTURE(each.free);
        // A reference, so the check after the purchase reads the new limit from the save.
        int& room = PlayerSave().GearRoamingData().limitItemGear;
        room = table.limitSlot - each.free;
        // Filled up again in each round, so the price is always measured from 5000.
        PlayerSave().CurrencyRoammingData().gem = 5000;
        menu.Open(PanelType::PopupExtendSlot);
        for (int i = 0; i < each.taps; i++) menu.Tap("buttonRight");
        menu.Tap("buttonYes");
        CHECK(room == table.limitSlot - each.free + each.slots);
        CHECK(PlayerSave().CurrencyRoammingData().gem == 5000 - each.steps * table.itemSpentExtendSlot->quantity);
    }
}

TEST_CASE("Who lacks room for a piece is offered more of it") {
    Menu menu;
    GearRoamingData& gear = PlayerSave().GearRoamingData();
    // Sets the limit to what is already owned, so that even a single piece no longer fits.
    gear.limitItemGear = gear.GetItemCount();
    PlayerSave().CurrencyRoammingData().gem = 5000;
    CHECK(!DataUtility::CanGetItemInventory(1, true));
    menu.play.Run(0.6);
    menu.Tap("buttonYes");
    // The purchase adds ten places, so ten pieces fit and eleven do not.
    CHECK((DataUtility::CanGetItemInventory(10, false) && !DataUtility::CanGetItemInventory(11, false)));
}
