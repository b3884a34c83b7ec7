#include "engine/app/Harness.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/CurrencyRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PopupAdsOrGemData.hpp"
#include "game/ui/UIBaseItem.hpp"
#include "tests/game/Player.hpp"

TEST_CASE("An offer for gems stays open until there are enough, and is taken once") {
    Harness play;
    Player player;
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    static std::string taken;
    taken.clear();
    menu.ShowPanel(PanelType::PopupAdsOrGem, PopupAdsOrGemData{100, {}, 1, [] { taken += "video"; }, [] { taken += "gems"; }});
    play.Run(0.3);
    player->CurrencyRoammingData().gem = 99;
    CHECK(play.Press("buttonGem"));
    play.Run(0.3);
    CHECK(menu.IsShowing(PanelType::PopupMessage));
    CHECK(menu.IsShowing(PanelType::PopupAdsOrGem));
    menu.CloseTopPanel(true);
    player->CurrencyRoammingData().gem = 100;
    CHECK(play.Press("buttonGem"));
    play.Run(0.3);
    CHECK(taken == "gems");
    CHECK(menu.IsShowingMainMenu());
}

TEST_CASE("Equipment shows its stars, who wears it, and whether it is better than that") {
    Player player;
    auto find = [](int id) {
        return std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false));
    };
    UIBaseItem& view = *Templates::Copy(*Templates::Load("UI/BaseItem")).Get<UIBaseItem>();
    auto marks = [&](const std::shared_ptr<BaseItem>& item) {
        view.SetData(item);
        std::string all;
        for (SceneObject* star : view.stars->Children()) all += star->IsActive() ? "*" : "";
        return all + (view.equiped->IsActive() ? " worn" : "") + (view.goUp->IsActive() ? " better" : "");
    };
    auto rare = find(11010), epic = find(12010);
    rare->mainStats.promote = 2;
    CHECK(marks(rare) == "** better");
    rare->SetHeroEquipment(UnitType::Zedivi);
    CHECK(marks(rare) == "** worn");
    CHECK(marks(epic) == " better");
    rare->SetHeroEquipment(UnitType::None);
    epic->SetHeroEquipment(UnitType::Zedivi);
    CHECK(marks(rare) == "**");
    CHECK(marks(std::make_shared<BaseItem>(5, ItemType::Coin)) == "");
}
