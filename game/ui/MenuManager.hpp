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
struct IBasePanel;
enum class ItemType : int;

COMPONENT_BASE(MenuManager, SceneSingleton<MenuManager>) {
    FIELD(int, MaxSortingOrder);  // of the screen shown last; each one stands in front of all shown before

    // None when there is no such screen. Data is what the screen's class asks for; the calls run when it has opened, and when
    // it is closed, in whatever way.
    Ref<IBasePanel> ShowPanel(PanelType type, const std::any& data = {}, Action<> showComplete = {}, Action<> hideComplete = {},
                              bool force = false);  // at once, without its animation
    // The call runs when the screen has disappeared, and never if it is not open.
    void HidePanel(PanelType type, bool force = false, Action<> callBack = {}, bool isEscapeKey = false);
    void CloseTopPanel(bool force = false, Action<> callBack = {}, bool isEscape = false);  // in the menu itself: asks to quit
    void CloseAllMenu();
    void RefreshPopup();

    Ref<IBasePanel> GetPanel(PanelType type) const;  // open or not
    Ref<IBasePanel> GetPanelTop() const;
    bool IsShowing(PanelType type) const;
    bool IsShowingMainMenu() const { return menuPopupStack.empty(); }

    Action<> OnEscapeKey;  // who listens takes the back key, as a battle does

    // ---- questions and notices: MenuPopups.cpp
    void ShowPopupInfo(const std::string& content, const std::string& title = {});
    void ShowPopupYesNo(const std::string& title, const std::string& description, Action<> callbackYes, Action<> callbackNo = {});
    void ShowPopupComfirm(const std::string& title, const std::string& description, Action<> callbackYes);
    void ShowPopupForceComfirm(const std::string& title, const std::string& description, Action<> callbackYes);
    void ShowPopupYesNoTitle(const std::string& description, Action<> onYes, Action<> onNo = {}, const std::string& title = {},
                             const std::string& yes = {}, const std::string& no = {});

    void OnCreate(Hook) override;

private:
    // A screen may stand in the stack twice, each time with its own data.
    struct Entry {
        Ref<IBasePanel> panel;
        int order;
        std::any data;
        Action<> onClose;
    };
    Ref<IBasePanel> Create(PanelType type);
    void Closed(Ref<IBasePanel> panel, Action<> onClose, Action<> callBack);
    void HandleKey(Key key, bool isDown);

    Refs<IBasePanel> panels;  // all made so far
    std::vector<Entry> menuPopupStack;
};
