// Opens a feature's screen from anywhere in the game.
#include "engine/core/Answer.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/TicketType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Finds the component that stands for where the player is: the top panel, else the main menu, else
// this manager. There is always a result, so Enter needs no check.
Component& MenuManager::Here() {
    if (Ref<IBasePanel> top = GetPanelTop()) return *top;
    if (Ref<MenuSceneManager> menu = MenuSceneManager::Instance()) return *menu;
    return *this;
}

// Opens a screen if it may be entered, after the preparation that its ScreenEntry may ask for. If
// entry is refused, neither callback is called.
void MenuManager::Enter(PanelType type, const std::any& data, Action<> showComplete, Action<> hideComplete) {
    const ScreenEntry& entry = ScreenEntry::Of(type);
    if (!entry.CanEnter(true)) return;
    // Runs when the preparation is done, which may be later. If another panel is on top by then,
    // the player has moved on and the request is dropped, along with both callbacks.
    auto enter = [](Component&, Ref<IBasePanel>& from, PanelType type, std::any& data, Action<>& shown, Action<>& hidden) {
        Ref<MenuManager> menu = MenuManager::Instance();
        if (menu->GetPanelTop() == from) menu->ShowPanel(type, data, shown, hidden);
    };
    // The top panel is noted here, before the preparation starts, for the comparison in the lambda
    // above.
    Answer<> ready{Here(), enter, GetPanelTop(), type, data, showComplete, hideComplete};
    if (entry.prepare) entry.prepare(ready);
    else ready();
}

// Ways with several screens name the parents first: UpgradeSkill opens PanelHero and then
// PanelUpgradeSkill on it. Only DailyLogin uses the data and onComplete of the caller; the other
// targets ignore both.
void MenuManager::GoToPanel(QuestGoToType goToType, const std::any& data, Action<> onComplete) {
    using enum PanelType;
    switch (goToType) {
        case QuestGoToType::CampaingCurrent: return OpenWay({PanelCampaign});
        case QuestGoToType::CampaignNormal: return OpenWay({PanelCampaign}, ChapterMode::Normal);
        case QuestGoToType::CampaignHard: return OpenWay({PanelCampaign}, ChapterMode::Hard);
        case QuestGoToType::CampaignNightmare: return OpenWay({PanelCampaign}, ChapterMode::Nightmare);
        case QuestGoToType::UpgradeHero: return OpenWay({PanelHero});
        case QuestGoToType::UpgradeSkill: return OpenWay({PanelHero, PanelUpgradeSkill});
        case QuestGoToType::Tower: return OpenWay({PanelTower});
        case QuestGoToType::Enhance: return OpenWay({PanelBlacksmith, PanelEnhance});
        case QuestGoToType::Reforge: return OpenWay({PanelBlacksmith, PanelReforge});
        case QuestGoToType::Promote: return OpenWay({PanelBlacksmith, PanelPromote});
        case QuestGoToType::Refining: return OpenWay({PanelBlacksmith, PanelRefining});
        case QuestGoToType::Gacha: return OpenWay({PanelGacha});
        case QuestGoToType::GachaNormal: return OpenWay({PanelGacha}, TicketType::Normal);
        case QuestGoToType::GachaPremium: return OpenWay({PanelGacha}, TicketType::Premium);
        case QuestGoToType::ShopGold: return OpenWay({PanelShop}, ShopTabType::Currency_Coin);
        case QuestGoToType::DailyDungeon: return OpenWay({PanelDailyDungeon});
        case QuestGoToType::Survival: return OpenWay({PanelPvP, PanelSurvival});
        case QuestGoToType::Arena: return OpenWay({PanelPvP, PanelArena});
        case QuestGoToType::ArenaOptionSelect: return OpenWay({PanelPvP, PanelArena, PopupArenaOptionSelect});
        // Passes page 0, since the screen would otherwise open the page that was shown last.
        case QuestGoToType::DailyLogin: return OpenWay({PanelDailyLogin}, data.has_value() ? data : 0, onComplete);
        case QuestGoToType::NewComerLogin: return OpenWay({PanelNewComer}, 0);
        case QuestGoToType::None: return;
    }
}

// Opens the screens one after the other, so that closing the last one leads back through the others. If one of them is locked,
// nothing changes.
void MenuManager::OpenWay(std::vector<PanelType> way, const std::any& data, Action<> onComplete) {
    // All screens are checked before anything closes. Otherwise a locked second screen would be
    // noticed only after the player's menus were gone and the first screen was open.
    for (PanelType screen : way)
        if (!ScreenEntry::Of(screen).CanEnter(true)) return;
    CloseAllMenu();
    OpenNext(std::move(way), data, std::move(onComplete));
}
// Opens the first screen and leaves the rest to its showComplete callback. For Arena, PanelPvP
// opens first, and once it is shown this method runs again with only PanelArena left. The way must
// not be empty, since its front is read without a check. Data goes to the first screen alone; the
// ways above that carry data have just one.
void MenuManager::OpenNext(std::vector<PanelType> way, const std::any& data, Action<> onComplete) {
    PanelType next = way.front();
    way.erase(way.begin());
    // Wraps the caller's onComplete in the next step, so that it runs only after the last screen
    // is shown. If a step on the way is dropped, it does not run.
    if (!way.empty()) onComplete = {this, &MenuManager::OpenNext, way, std::any(), onComplete};
    Enter(next, data, onComplete);
}

// Campaign leads to the normal chapter mode, not to the current one. A mode without a case is only
// logged, and the player stays where he is.
void MenuManager::GoToGameMode(GameMode gameMode) {
    switch (gameMode) {
        case GameMode::Campaign: return GoToPanel(QuestGoToType::CampaignNormal);
        case GameMode::Tower: return GoToPanel(QuestGoToType::Tower);
        case GameMode::DailyDungeon: return GoToPanel(QuestGoToType::DailyDungeon);
        case GameMode::Survival: return GoToPanel(QuestGoToType::Survival);
        case GameMode::Arena: return GoToPanel(QuestGoToType::Arena);
        default: Log::Error("[Menumanager] not found gameMode{}", NameOf(gameMode));
    }
}

// Returns the state unchanged; the notification is a side effect that appears only when the
// connection is missing and the caller allows it.
static bool Require(bool isConnected, bool canShowNoti) {
    if (!isConnected && canShowNoti) NotificationManager::Instance()->RequireConnect();
    return isConnected;
}
// Asks whether the time has been synchronised, which is a different condition from the next
// method's: that one asks only whether a network is available.
bool MenuManager::CheckConnect(bool canShowPopupNoti) { return Require(GameSetup::Time().IsSyncedTime(), canShowPopupNoti); }
bool MenuManager::CheckConectInternet(bool canShowNoti) { return Require(GameSetup::IsNetworkAvailable(), canShowNoti); }
