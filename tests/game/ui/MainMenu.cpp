#include "engine/ui/Interface.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/items/TicketType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/quests/QuestGoToType.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/UIButtonFlashSale.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/menu/UIMenuButton.hpp"
#include "game/ui/widgets/UIClaimRemain.hpp"
#include "tests/support/Menu.hpp"

namespace {
// Stands in for an offer or an event, and counts its showings as they do.
COMPONENT(CountedPopup, IBasePanel) {
    FIELD(std::string, key);

    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopup(key, false);
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave(key);
    }
};
}  // namespace

TEST_CASE("A red dot follows its rules, once a tick") {
    Menu menu;
    UIBaseBadge& badge = Templates::Copy(*Templates::Load<UIBaseBadge>("UI/Common/Badge"));
    badge.SetData({BadgeType::MenuHero, BadgeType::DavadezuSkin});
    CHECK_FALSE(badge.IsShown());
    PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi)->showNotiSkin = true;
    PostEvent(nullptr, EventID::RefreshBadge);
    CHECK_FALSE(badge.IsShown());
    PlayerSave().UnitRoamingData().GetUnit(UnitType::Davadezu)->showNotiSkin = true;
    PostEvent(nullptr, EventID::RefreshBadge);
    CHECK_FALSE(badge.goBadge->IsActive());
    menu.play.Tick();
    CHECK(badge.goBadge->IsActive());
}

TEST_CASE("A late no from the server does not hide a red dot that another rule has shown") {
    Menu menu;
    static Action<bool> pending;
    constexpr auto asksServer = BadgeType(9000);
    UIBaseBadge::AddQuestion(asksServer, [](Action<bool> answer) { pending = answer; });
    UIBaseBadge& badge = Templates::Copy(*Templates::Load<UIBaseBadge>("UI/Common/Badge"));
    badge.SetData({asksServer, BadgeType::MenuHero});
    CHECK_FALSE(badge.IsShown());
    pending(true);
    CHECK(badge.IsShown());
    badge.SetData({asksServer, BadgeType::Community});
    CHECK(badge.IsShown());
    std::exchange(pending, {})(false);
    CHECK(badge.IsShown());
}

TEST_CASE("After a victory the menu opens one popup by itself, and goes on only after some") {
    TestFiles files{{"UI/Screens/PopupRating.txt", "PopupRating + CountedPopup key=popuprating"},
                    {"UI/Screens/PopupCommunity.txt", "PopupCommunity + CountedPopup key=popupcommunity"},
                    {"UI/Screens/PanelDailyLogin.txt", "PanelDailyLogin + CountedPopup key=first_show_checkin"},
                    {"UI/Screens/PanelEventHero4.txt", "PanelEventHero4 + CountedPopup key=paneleventhero4"}};
    Menu menu;
    BattleStartData::Instance().SetStageID(7);
    auto afterVictory = [&] {
        MenuSceneManager::HasVictoryBattle = true;
        MenuSceneManager::Instance()->OnShowedPopup();
        CHECK_FALSE(MenuSceneManager::HasVictoryBattle);
        PanelType opened = menu->GetPanelTop() ? menu->GetPanelTop()->panelType : PanelType::none;
        menu->CloseAllMenu();
        CHECK(menu->IsShowingMainMenu());
        return opened;
    };
    for (PanelType expected : {PanelType::PopupRating, PanelType::PanelDailyLogin, PanelType::PopupCommunity, PanelType::none})
        CHECK(afterVictory() == expected);

    menu.Open(PanelType::PopupLinking);
    MenuSceneManager::HasVictoryBattle = true;
    MenuSceneManager::Instance()->OnShowedPopup();
    CHECK(std::exchange(MenuSceneManager::HasVictoryBattle, false));  // it waits until no screen is open
}

TEST_CASE("Every button of the full menu can be reached") {
    Menu menu;
    menu.MakeVeteran();
    Refs<UIMenuButton> buttons = MenuSceneManager::Instance()->Object().GetAllInChildren<UIMenuButton>();
    CHECK(buttons.Count() == 30);
    for (UIMenuButton& button : buttons) button.SetActive(true);
    for (UIButtonFlashSale& offer : MenuSceneManager::Instance()->Object().GetAllInChildren<UIButtonFlashSale>())
        offer.SetData("starter_pack", 1400, 83649);
    menu.play.Run(0.1);
    menu.play.SavePictures("FullMenu");
    for (UIMenuButton& button : buttons) {
        CAPTURE(button.Object().name);
        button.Get<Widget>()->Area();  // lays it out
        CHECK(Interface::Find(button.Object().Position()) == button.Get<Button>());
    }
}

TEST_CASE("The arena needs a season, and a ticket its price") {
    Menu menu;
    menu.MakeVeteran();
    PlayerSave().EventOnlineRoamingData().arenaUserData.endTime = 1;
    menu->GoToPanel(QuestGoToType::ArenaOptionSelect);
    menu.play.Run(0.5);
    CHECK(menu->IsShowing(PanelType::PopupForceUpdateGame));
    menu.Tap("buttonYes");
    CHECK(menu->IsShowingMainMenu());

    PlayerSave().CurrencyRoammingData().gem = 0;
    menu->ShowPopupBuyGachaTicket(TicketType(0));
    CHECK(menu->GetPanelTop()->panelType == PanelType::PopupMessage);
}

TEST_CASE("A claim that is given a later time does not open at the earlier one") {
    Menu menu;
    UIClaimRemain& claim = Templates::Copy(*Templates::Load<UIClaimRemain>("UI/Common/ClaimRemain"));
    claim.SetData(2);
    claim.SetData(86400);
    menu.play.Run(3);
    CHECK_FALSE(claim.Get<Button>()->interactable);
}

TEST_CASE("A new feature is announced for two seconds at least, and a sale waits for a yes") {
    Menu menu;
    menu.MakeVeteran();
    for (UnlockFeatureType feature : {UnlockFeatureType::Tower_Mode, UnlockFeatureType::Gacha}) {
        menu.Open(PanelType::PopupUnlockFeatureNew, feature);
        menu.Tap("buttonClose");
        CHECK_FALSE(menu->IsShowingMainMenu());
        menu.play.Run(1);
        menu.play.SavePictures("UnlockFeatureNew");
        menu.Tap("buttonClose");
        CHECK(menu->IsShowingMainMenu());
    }

    static int sold;
    sold = 0;
    for (const char* answer : {"buttonNo", "buttonYes"}) {
        menu->ShowPopupSell(UIInventory::GetData(InventoryType::AllEquipment).front(), [] { sold++; });
        menu.play.Run(0.5);
        menu.play.SavePictures("SellItem");
        menu.Tap(answer);
    }
    CHECK(sold == 1);
}
