// Shows screens and popups, and keeps the stack of those that are open:
//     MenuManager::Instance()->ShowPanel(PanelType::PopupGuide, PopupGuideData{"arena", 3});
// A full screen hides what lies below it until it is closed. Each screen is made once in a scene, from the template that bears
// its type's name, and keeps its state while it is closed.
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
    FIELD(int, MaxSortingOrder);  // of the screen shown last; each one stands in front of all shown before

    // Returns none when there is no such template. Data is of the type that the screen's class asks for. showComplete runs when
    // the screen has opened, hideComplete when it has closed, however that happens.
    Ref<IBasePanel> ShowPanel(PanelType type, const std::any& data = {}, Action<> showComplete = {}, Action<> hideComplete = {},
                              bool force = false);  // at once, without its animation
    // callBack runs after the screen has closed; never, if it was not open.
    void HidePanel(PanelType type, bool force = false, Action<> callBack = {}, bool isEscapeKey = false);
    void CloseTopPanel(bool force = false, Action<> callBack = {}, bool isEscape = false);  // in the menu itself: asks to quit
    void CloseAllMenu();
    void RefreshPopup();
    void NewDay();  // tells each open screen
    // What an open screen is given when it is shown anew, as at the beginning of a day: the tab to which the player has gone.
    void SetData(const IBasePanel& panel, const std::any& data);

    Ref<IBasePanel> GetPanel(PanelType type) const;  // open or not
    Ref<IBasePanel> GetPanelTop() const;
    // Hands that screen to the callback if it exists; with isActive, only while it is on.
    void GetPanelActive(PanelType type, Action<IBasePanel&> onRefresh, bool isActive = true) const;
    bool IsShowing(PanelType type) const;
    bool IsShowingMainMenu() const { return menuPopupStack.empty(); }
    Component& Here();  // the screen on top, or the menu: whose are the answers to what the player asks for

    Action<> OnEscapeKey;  // who listens takes the back key, as a battle does

    // ---- questions and notices: MenuPopups.cpp
    using Text = std::string;
    void ShowNotification(const Text& content);  // as a toast
    void ShowPopupInfo(const Text& content, const Text& title = {});
    void ShowPopupYesNo(const Text& title, const Text& description, Action<> callbackYes, Action<> callbackNo = {});
    void ShowPopupComfirm(const Text& title, const Text& description, Action<> callbackYes);
    void ShowPopupForceComfirm(const Text& title, const Text& description, Action<> callbackYes);
    void ShowPopupYesNoTitle(const Text& description, Action<> onYes, Action<> onNo = {}, const Text& title = {},
                             const Text& yes = {}, const Text& no = {});
    void ShowPopupYesNoItem(std::shared_ptr<BaseItem> item, const Text& description, Action<> onYes, bool showInfoItem = false);
    void ShowPopupBuyItem(Action<> callback);
    void ShowPopupSell(Action<> callback);
    void ShowPopupSell(std::shared_ptr<BaseItem> item, Action<> callback);  // the callback sells it
    void ShowPopupSmelt(std::shared_ptr<BaseItem> item, Action<> callback);
    void ShowPopupEnhance(Action<> callback);
    void ShowPopupDeleteEquipmentEquipedRune(Action<> callback);
    void EnhanceItem(const BaseItem& material, Action<> onClickYes);  // asks before the material is used up
    // Tells the player that he lacks an item. For a currency, a popup offers to open the shop; onClickNo then runs when the shop
    // closes.
    void ShowNotEnough(ItemType type, bool isGoToStore = true, Action<> onClickYes = {}, int id = 0, Action<> onClickNo = {});

    // ---- items
    using Items = std::vector<std::shared_ptr<BaseItem>>;
    // What an item is and does; shown as its kind is in general, or as the player's own piece.
    Ref<IBasePanel> ShowInfoItem(std::shared_ptr<BaseItem> item, bool forceShowLocal = false);
    void ShowPopupGetReward(const Items& items, Action<> onClose = {}, const Text& description = {}, const Text& title = {});
    void ShowPopupClaimReward(const Items& items, Action<> complete);
    void ShowPopupBuyGachaTicket(TicketType ticketType);

    // After a battle: notes which heroes have gained levels, and tells the news when the player has seen the result.
    void CheckAndShowLevelUp(const UnitUserData& unitPrimary, int levelPrimary, const UnitUserData* unitSecondary,
                             int levelSecondary, Action<> onComplete);
    // Shows a popup for each thing that the campaign's record holds as not yet told, one after the other; then calls onComplete.
    void TellNews(Action<> onComplete);

    // ---- ways to other features: MenuRouting.cpp. The player gets what ScreenEntry asks for, or is told what he lacks.
    // As ShowPanel. It may take a while: who has opened or closed a screen meanwhile is left where he is.
    void Enter(PanelType type, const std::any& data = {}, Action<> showComplete = {}, Action<> hideComplete = {});
    void GoToPanel(QuestGoToType goToType, const std::any& data = {}, Action<> onComplete = {});
    void GoToGameMode(GameMode gameMode);
    static bool CheckConnect(bool canShowPopupNoti);  // to the game server
    static bool CheckConectInternet(bool canShowNoti);

    void OnCreate(Hook) override;

private:
    // A screen may stand in the stack twice, each time with its own data.
    struct Entry {
        Ref<IBasePanel> panel;
        int order;
        std::any data;
        Action<> onClose;
        Ref<WidgetPart> focus;  // where keys and pad were before
    };
    Ref<IBasePanel> Create(PanelType type);
    void Closed(Entry entry, Action<> callBack);
    void OpenWay(std::vector<PanelType> way, const std::any& data = {}, Action<> onComplete = {});
    void OpenNext(std::vector<PanelType> way, const std::any& data, Action<> onComplete);
    void HandleKey(Key key, bool isDown);
    // Runs a call after seconds, and not before that screen is on top: news wait for a player who has gone elsewhere.
    Routine CallOver(Ref<IBasePanel> screen, double after, Action<> call);

    Refs<IBasePanel> panels;  // all made so far
    std::vector<Entry> menuPopupStack;
};
