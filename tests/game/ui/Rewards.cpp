/*
 * These cases follow rewards, purchases and equipment from their data to the popups and item views
 * that show them. Each makes a Player and a MenuManager, then shows a panel or fills a view. Where
 * popups have to open and close, a Harness runs the time between presses. The outcome is read from
 * the data, from the view or from what the callbacks wrote, and often also from whether the main
 * menu is showing again.
 */
#include "engine/app/Harness.hpp"
#include "engine/services/Services.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "tests/support/Player.hpp"

namespace {
// An empty panel, enough for MenuManager to open PanelGear and return it as an IBasePanel, to
// which the item view can then be attached.
struct COMPONENT(GearStandIn, IBasePanel) {};
}

TEST_CASE("An offer for gems stays open until there are enough, and is taken once") {
    Harness play;
    Player player;
    Templates::Copy(*Templates::Load("UI/Menu/NotificationManager"));
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    // Static, so the actions can write to it without a capture. It outlives the case and therefore
    // has to be cleared.
    static std::string taken;
    taken.clear();
    menu.ShowPanel(PanelType::PopupAdsOrGem, PopupAdsOrGemData{100, {}, 1, [] { taken += "video"; }, [] { taken += "gems"; }});
    play.Run(0.5);
    // One gem short of the price of 100. The press runs neither action but asks about the shop,
    // and after a refusal the offer must still be there for the second press.
    player->CurrencyRoammingData().gem = 99;
    CHECK(play.Press("buttonGem"));
    play.Run(0.3);
    CHECK(taken == "");
    CHECK(play.Press("buttonNo"));  // declines to open the shop
    play.Run(0.3);
    // Exactly the price is enough. The text would read "gemsgems" if the action ran twice.
    player->CurrencyRoammingData().gem = 100;
    CHECK(play.Press("buttonGem"));
    play.Run(0.3);
    CHECK(taken == "gems");
    CHECK(menu.IsShowingMainMenu());
}

TEST_CASE("What a video pays for is there when it has ended, as often as its place allows") {
    Harness play;
    Player player;
    // The local services have to be chosen before AdsManager starts, and a video has to be loaded
    // before the first popup offers one.
    Services::UseLocal();
    AdsManager::Instance().Init();
    AdsManager::Instance().LoadRewardAds();
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    static int paid;
    paid = 0;
    // Half a second lets the popup open, and 2.5 seconds let the video end and the popup close.
    // The result of the press is not checked, because the second round is meant to pay nothing.
    auto watch = [&] {
        menu.ShowPanel(PanelType::PopupWatchAds, PopupWatchAdsData{TriggerAdsType::TowerPurify, "", "", [] { paid++; }});
        play.Run(0.5);
        play.Press("buttonAds");
        play.Run(2.5);
    };
    watch();
    CHECK(paid == 1);
    CHECK(menu.IsShowingMainMenu());
    watch();
    CHECK(paid == 1);
    CHECK_FALSE(menu.IsShowingMainMenu());
    // 86400 seconds are one day, after which the place pays again. The popup that stayed open in
    // the second round is closed first, so that the third starts from the main menu.
    player.Pass(86400);
    menu.CloseAllMenu();
    watch();
    CHECK(paid == 2);
}

TEST_CASE("Equipment shows its stars, who wears it, and whether it is better than that") {
    // The view shows the "better" mark only while it hangs below this panel, as the move to the
    // root further down proves.
    TestFiles files{{"UI/Screens/PanelGear.txt", "PanelGear + ComparesGear + GearStandIn"}};
    Player player;
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    Ref<IBasePanel> gear = menu.ShowPanel(PanelType::PanelGear, {}, {}, {}, true);
    GameData::Instance().gearUnitType = UnitType::Zedivi;
    // Gives the player a piece of equipment and returns it. The cast yields null if the item is of
    // another class.
    auto find = [](int id) {
        return std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false));
    };
    UIBaseItem& view = *Templates::Copy(*Templates::Load("UI/UIBaseItem")).Get<UIBaseItem>();
    view.Object().SetParent(gear->Object());
    // Writes the view's state as text: one asterisk for each active star, then the marks. Two
    // stars on a worn piece give "** worn".
    auto marks = [&](const std::shared_ptr<BaseItem>& item) {
        view.SetData(item);
        std::string all;
        for (SceneObject* star : view.stars->Children()) all += star->IsActive() ? "*" : "";
        return all + (view.equiped->IsActive() ? " worn" : "") + (view.goUp->IsActive() ? " better" : "");
    };
    auto rare = find(11010), epic = find(12010);
    rare->mainStats.promote = 2;
    // Zedivi wears nothing yet, so any piece is better. Once he wears the rare one, the epic one
    // is better even without stars, and with the epic one on, the rare one no longer is.
    CHECK(marks(rare) == "** better");
    rare->SetHeroEquipment(UnitType::Zedivi);
    CHECK(marks(rare) == "** worn");
    CHECK(marks(epic) == " better");
    rare->SetHeroEquipment(UnitType::None);
    epic->SetHeroEquipment(UnitType::Zedivi);
    CHECK(marks(rare) == "**");
    // The comparison follows the hero in gearUnitType. Davadezu wears nothing, so the same piece
    // is better again.
    GameData::Instance().gearUnitType = UnitType::Davadezu;
    CHECK(marks(rare) == "** better");
    view.Object().SetParent(SceneObject::Root());
    CHECK(marks(rare) == "**");
    GameData::Instance().gearUnitType = UnitType::Zedivi;

    auto others = std::make_shared<AccessoryItem>(*rare);  // another player's piece with the same ids
    // The level counts from zero, so 6 is shown as "Lv.7". It must come from the item passed in,
    // not from the player's own piece with the same ids.
    others->level = 6;
    view.SetData(others);
    CHECK(view.textLevel->text == "Lv.7");
    // The view is reused, so a coin has to switch off the stars and marks that equipment left
    // behind.
    CHECK(marks(std::make_shared<BaseItem>(5, ItemType::Coin)) == "");
}

TEST_CASE("Before a rune is set, its name and what it gives are shown") {
    Player player;
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    auto rune = std::make_shared<BaseItem>(2, 1, ItemType::Rune);
    rune->branchType = 0;
    menu.ShowPopupYesNoItem(rune, "Set it?", {}, true);
    // The name and the bonus share one label, so the line break and the colour tag belong to the
    // expected text.
    CHECK(menu.GetPanelTop()->Object().Find("textDecription2")->Get<Label>()->text ==
          "Rune of Attack\nDamage: <color=#72CF3D>2.4%</color>");
}

TEST_CASE("Equipment is put on and taken off where it is shown") {
    Harness play;
    Player player;
    Templates::Copy(*Templates::Load("UI/Menu/NotificationManager"));
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    auto find = [](int id) {
        return std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false));
    };
    auto old = find(11001), better = find(12001);
    old->SetHeroEquipment(UnitType::Zedivi);
    // Opens the popup anew for each press, since either button closes it. Which button can be
    // pressed depends on whether the piece is worn at that moment.
    auto press = [&](const char* button) {
        menu.ShowInfoItem(better);
        play.Run(0.5);
        CHECK(play.Press(button));
        play.Run(0.3);
        CHECK(menu.IsShowingMainMenu());
    };
    press("buttonEquipment");
    CHECK(better->heroEquipment == UnitType::Zedivi);
    // Both pieces compete for one place on the hero, so putting on the second takes off the first
    // without a separate step.
    CHECK_FALSE(old->HasEquiped());
    press("buttonUnequipment");
    CHECK_FALSE(better->HasEquiped());
}

TEST_CASE("What the player chooses for himself is kept until he claims it") {
    Harness play;
    Player player;
    SceneObject::Make("MenuManager").Add<MenuManager>();
    BaseItems pack{std::make_shared<BaseItem>(5, ItemType::Coin),
                   std::make_shared<BaseItem>(2, 1, ItemType::EquipmentsSelectionNotWeapon)};
    // Taps through a whole choice: the item's view, a slot, a piece in the list, then OK. The text
    // "pack" ties the choice to the later conversion, so both calls must use the same one. Index 1
    // in the result exists only because a choice has been made.
    auto choose = [&](const char* slot, int place) {
        UIBaseItem& view = *Templates::Copy(*Templates::Load("UI/UIBaseItem")).Get<UIBaseItem>();
        view.SetData(pack[1], "pack", 0, 1);
        view.Get<Button>()->Click();
        play.Run(0.5);
        MenuManager::Instance()->Object().Find(slot)->Get<Button>()->Click();
        MenuManager::Instance()->Object().Find("items")->Child(place)->Get<Button>()->Click();
        CHECK(play.Press("buttonOk"));
        play.Run(0.3);
        return DataUtility::CheckAndConvertItemSelect(pack, "pack")[1];
    };
    // With nothing chosen yet, the selection item is left out and only the coin comes back.
    CHECK(DataUtility::CheckAndConvertItemSelect(pack, "pack").size() == 1);
    auto boots = choose("Boots", 1), weapon = choose("Weapon", 0);
    CHECK(EquipmentType(boots->branchType) == EquipmentType::Boots);
    CHECK(boots->id == DataUtility::GetDataSelect(*pack[1], EquipmentType::Boots)[1]->id);
    // This selection excludes weapons, so even a tap on the Weapon slot has to end in a piece of
    // another type.
    CHECK(EquipmentType(weapon->branchType) != EquipmentType::Weapon);
}
