// Shows screens and popups, and keeps the stack of those that are open:
//     MenuManager::Instance()->ShowPanel(PanelType::PopupGuide, PopupGuideData{"arena", 3});
// A full screen hides the screens below it until it is closed. Each screen is created once in a scene, from the template
// with the name of its type, and keeps its state while it is closed.
#pragma once
#include <any>

#include "engine/input/Input.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/ui/PanelType.hpp"

class BaseItem;
class UnitUserData;
struct IBasePanel;
struct WidgetPart;
enum class GameMode : int;
enum class ItemType : int;
enum class QuestGoToType : int;
enum class TicketType : int;

struct COMPONENT_BASE(MenuManager, SceneSingleton<MenuManager>) {
    FIELD(int, MaxSortingOrder);  // drawing order of the screen shown last, which is in front of all others

    // Returns null if there is no such template. `data` has the type that the screen's class takes. showComplete runs when the
    // screen has opened, hideComplete when it has closed for any reason.
    Ref<IBasePanel> ShowPanel(PanelType type, const std::any& data = {}, Action<> showComplete = {}, Action<> hideComplete = {},
                              bool force = false);  // force: without animation
    // callBack runs after the screen has closed, and never if the screen was not open. With isEscapeKey, screens that the back
    // key cannot close stay open.
    void HidePanel(PanelType type, bool force = false, Action<> callBack = {}, bool isEscapeKey = false);
    // If no screen is open in the main menu, asks whether to quit the game.
    void CloseTopPanel(bool force = false, Action<> callBack = {}, bool isEscape = false);
    void CloseAllMenu();
    void RefreshPopup();  // switches on the topmost full screen and all popups above it, and the other screens off
    void NewDay();        // calls NewDay of each open screen
    // Changes the data with which an open screen reopens, such as when a day begins. Screens store the selected tab here.
    void SetData(const IBasePanel& panel, const std::any& data);

    Ref<IBasePanel> GetPanel(PanelType type) const;  // also finds a closed screen
    Ref<IBasePanel> GetPanelTop() const;
    // Calls onRefresh with the screen if it exists; with isActive, only if the screen is switched on.
    void GetPanelActive(PanelType type, Action<IBasePanel&> onRefresh, bool isActive = true) const;
    bool IsShowing(PanelType type) const;
    bool IsShowingMainMenu() const { return menuPopupStack.empty(); }
    Component& Here();  // the top screen, or else the main menu; an Answer bound to it is dropped when the player leaves

    Action<> OnEscapeKey;  // a listener replaces the usual effect of the back key; battles have one

    // ---- questions and notices: MenuPopups.cpp. With showInfoItem, the question also describes what a rune does.
    using Text = std::string;
    void ShowNotification(const Text& content);  // shows a toast
    void ShowPopupInfo(const Text& content, const Text& title = {});
    void ShowPopupYesNo(const Text& title, const Text& description, Action<> callbackYes, Action<> callbackNo = {});
    void ShowPopupComfirm(const Text& title, const Text& description, Action<> callbackYes);
    void ShowPopupForceComfirm(const Text& title, const Text& description, Action<> callbackYes);  // only its button closes it
    void ShowPopupYesNoTitle(const Text& description, Action<> onYes, Action<> onNo = {}, const Text& title = {},
                             const Text& yes = {}, const Text& no = {});
    void ShowPopupYesNoItem(std::shared_ptr<BaseItem> item, const Text& description, Action<> onYes, bool showInfoItem = false);
    void ShowPopupBuyItem(Action<> callback);
    void ShowPopupSell(Action<> callback);
    void ShowPopupSell(std::shared_ptr<BaseItem> item, Action<> callback);  // the callback sells the item
    void ShowPopupSmelt(std::shared_ptr<BaseItem> item, Action<> callback);
    void ShowPopupEnhance(Action<> callback, bool usesGear);  // usesGear: equipment is among the materials
    void ShowPopupDeleteEquipmentEquipedRune(Action<> callback);
    void EnhanceItem(const BaseItem& material, Action<> onClickYes);  // asks before the material is used up
    // Tells the player that an item is missing. For gems, coins and stamina, a popup asks whether to get more in the shop. With
    // isGoToStore, Yes opens the shop, and onClickNo also runs when the shop closes.
    void ShowNotEnough(ItemType type, bool isGoToStore = true, Action<> onClickYes = {}, int id = 0, Action<> onClickNo = {});

    // ---- items
    using Items = std::vector<std::shared_ptr<BaseItem>>;
    // Shows the details of the player's own piece, or of this kind of item in general (forceShowLocal).
    Ref<IBasePanel> ShowInfoItem(std::shared_ptr<BaseItem> item, bool forceShowLocal = false);
    void ShowPopupGetReward(const Items& items, Action<> onClose = {}, const Text& description = {}, const Text& title = {});
    void ShowPopupClaimReward(const Items& items, Action<> complete);  // complete runs when the player claims, and must grant
    void ShowPopupBuyGachaTicket(TicketType ticketType);

    // After a battle: records which heroes have gained levels, and calls TellNews once the player has seen the result.
    void CheckAndShowLevelUp(const UnitUserData& unitPrimary, int levelPrimary, const UnitUserData* unitSecondary,
                             int levelSecondary, Action<> onComplete);
    // Shows the news stored in CampaignRoamingData, one popup after the other, and then calls onComplete.
    void TellNews(Action<> onComplete);

    // ---- opening other features: MenuRouting.cpp. If a condition of ScreenEntry is not met, a notice tells why.
    // Like ShowPanel, but may wait for a server first. Does nothing if the player has opened or closed a screen meanwhile.
    void Enter(PanelType type, const std::any& data = {}, Action<> showComplete = {}, Action<> hideComplete = {});
    // Opens the screen to which a quest's button Go leads, above the screens on the way there.
    void GoToPanel(QuestGoToType goToType, const std::any& data = {}, Action<> onComplete = {});
    void GoToGameMode(GameMode gameMode);
    // CheckConnect: whether the clock is synced with the game server's. CheckConectInternet: only whether there is a network.
    // If not, a toast can tell the player.
    static bool CheckConnect(bool canShowPopupNoti);
    static bool CheckConectInternet(bool canShowNoti);

    void OnCreate(Hook) override;

private:
    // The same screen can be in the stack twice, each time with its own data.
    struct Entry {
        Ref<IBasePanel> panel;
        int order;
        std::any data;
        Action<> onClose;
        Ref<WidgetPart> focus;  // the widget that had the keyboard focus before
    };
    Ref<IBasePanel> Create(PanelType type);
    void Closed(Entry entry, Action<> callBack);
    void OpenWay(std::vector<PanelType> way, const std::any& data = {}, Action<> onComplete = {});
    void OpenNext(std::vector<PanelType> way, const std::any& data, Action<> onComplete);
    void HandleKey(Key key, bool isDown);
    // Runs the call after `after` seconds, but not before `screen` is on top, so that it interrupts no other screen.
    Routine CallOver(Ref<IBasePanel> screen, double after, Action<> call);

    Refs<IBasePanel> panels;  // all screens created so far
    std::vector<Entry> menuPopupStack;
};
