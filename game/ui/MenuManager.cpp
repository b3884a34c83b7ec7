#include "game/ui/MenuManager.hpp"

#include "engine/app/Application.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"
#include "engine/services/Services.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"

REGISTER(MenuManager);

// The screen of an event closes when the event ends, but not while another screen or a dialog is in front of it.
static void CloseEnded(MenuManager& menu) {
    menu.Delay(1, {menu, [](MenuManager& self) { CloseEnded(self); }});
    Ref<IBasePanel> top = menu.GetPanelTop();
    if (!top || Services::dialog) return;
    const ScreenEntry& entry = ScreenEntry::Of(top->panelType);
    if (!entry.isOver || !entry.isOver()) return;
    top->Close();
    menu.ShowNotification(GameLocalize::EventEnded());
}

void MenuManager::OnCreate(Hook) {
    Input::OnKey += {this, &MenuManager::HandleKey};
    CloseEnded(*this);
}

// ---- opening

Ref<IBasePanel> MenuManager::GetPanel(PanelType type) const {
    for (IBasePanel& each : panels)
        if (each.panelType == type) return each;
    return {};
}

void MenuManager::GetPanelActive(PanelType type, Action<IBasePanel&> onRefresh, bool isActive) const {
    Ref<IBasePanel> panel = GetPanel(type);
    if (panel && (!isActive || panel->IsActive())) onRefresh(*panel);
}

static std::string PathOf(PanelType type) { return "UI/Screens/" + std::string(NameOf(type)); }

Ref<IBasePanel> MenuManager::Create(PanelType type) {
    const IBasePanel* found = Templates::Load<IBasePanel>(PathOf(type));
    if (!found) {
        Log::Error("[SystemMenu] don't find prefab {}", NameOf(type));
        return {};
    }
    IBasePanel& made = Templates::Spawn(*found, Object());
    made.panelType = type;
    panels.Add(made);
    return made;
}

Ref<IBasePanel> MenuManager::ShowPanel(PanelType type, const std::any& data, Action<> showComplete, Action<> hideComplete,
                                       bool force) {
    Ref<IBasePanel> panel = GetPanel(type);
    if (!panel && !(panel = Create(type))) return {};
    panel->animation.Kill(true);  // ends its closing animation, if that still runs
    if (GetPanelTop() == panel) menuPopupStack.pop_back();
    // A copy, since the screen may open a popup when it is switched on, which changes MaxSortingOrder.
    int order = MaxSortingOrder += 3;
    menuPopupStack.push_back({panel, order, data, hideComplete, Focus::Get()});
    panel->SetActive(true);
    panel->Get<Canvas>()->order = panel->filledFor = order;
    panel->TakeData(data);
    if (panel->IsPanel()) RefreshPopup();
    Focus::Begin();
    GameSound::PlaySound(panel->soundType);
    Action<> complete = {panel.Get(), &IBasePanel::ShowComplete};
    complete += showComplete;
    if (force) complete();
    else panel->ShowAnim(complete);
    return panel;
}

// ---- closing

void MenuManager::HidePanel(PanelType type, bool force, Action<> callBack, bool isEscapeKey) {
    auto entry = std::find_if(menuPopupStack.rbegin(), menuPopupStack.rend(),
                              [&](const Entry& each) { return each.panel->panelType == type; });
    if (entry == menuPopupStack.rend()) return Log::Info("[SystemMenu][HidePanel] don't found item type: {}", NameOf(type));
    Ref<IBasePanel> panel = entry->panel;
    if (isEscapeKey && !panel->canEscapeKeyClose) return;
    Action<> complete{this, &MenuManager::Closed, *entry, callBack};
    menuPopupStack.erase(std::next(entry).base());
    if (force) complete();
    else panel->HideAnim(complete);
    RefreshPopup();
}

// The focus returns first, since a callback may open the next screen, which must lead back to the same place. The callbacks come
// last, since they may open the same screen again.
void MenuManager::Closed(Entry entry, Action<> callBack) {
    for (Entry& each : menuPopupStack)  // a screen in front of it now leads back to where this one would have
        if (each.focus && each.focus->Object().GetInParents<IBasePanel>() == entry.panel.Get()) each.focus = entry.focus;
    Focus::Begin(entry.focus.Get());
    entry.panel->Hide();
    RefreshPopup();
    entry.onClose();
    callBack();
}

void MenuManager::CloseTopPanel(bool force, Action<> callBack, bool isEscape) {
    if (!menuPopupStack.empty()) return HidePanel(menuPopupStack.back().panel->panelType, force, callBack, isEscape);
    if (PanelLoading::Instance() && PanelLoading::Instance()->currentScene == "MenuScene")
        ShowPopupYesNoTitle(GameLocalize::GetTextTab("quit_game", "common"), &Application::Quit);
    callBack();
}

// Screens opened by the close callbacks stay open.
void MenuManager::CloseAllMenu() {
    std::vector<Entry> closing = std::exchange(menuPopupStack, {});
    std::reverse(closing.begin(), closing.end());
    for (Entry& each : closing) each.panel->Hide();
    RefreshPopup();
    for (Entry& each : closing) each.onClose();
}

// ---- the stack

Ref<IBasePanel> MenuManager::GetPanelTop() const {
    return menuPopupStack.empty() ? Ref<IBasePanel>() : menuPopupStack.back().panel;
}
bool MenuManager::IsShowing(PanelType type) const {
    Ref<IBasePanel> panel = GetPanel(type);
    return panel && panel->IsActive();
}

void MenuManager::SetData(const IBasePanel& panel, const std::any& data) {
    for (Entry& each : menuPopupStack)
        if (each.panel.Get() == &panel) each.data = data;
}

// The topmost full screen and all above it are active. Works on a copy of the stack, since ShowComplete may open or close
// screens.
void MenuManager::RefreshPopup() {
    std::vector<Entry> stack = menuPopupStack;
    bool isFull = false;
    size_t floor = stack.size();
    while (floor > 0 && !isFull) isFull = stack[--floor].panel->IsPanel();
    auto isSeen = [&](const Entry& entry) {
        return std::any_of(stack.begin() + long(floor), stack.end(),
                           [&](const Entry& each) { return each.panel == entry.panel; });
    };
    for (Entry& each : stack)
        if (!isSeen(each) && !each.panel->isClosing) each.panel->SetActive(false);
    if (Ref<MenuSceneManager> menu = MenuSceneManager::Instance()) menu->SetActive(!isFull);
    for (size_t i = floor; i < stack.size(); i++) {
        IBasePanel& panel = *stack[i].panel;
        if (panel.IsActive()) continue;
        panel.SetActive(true);
        panel.Get<Canvas>()->order = stack[i].order;
        if (std::exchange(panel.filledFor, stack[i].order) != stack[i].order) panel.TakeData(stack[i].data);
        panel.ShowComplete();
    }
}

void MenuManager::NewDay() {
    for (const Entry& each : std::vector(menuPopupStack)) each.panel->animation.Kill(true);
    for (const Entry& each : std::vector(menuPopupStack))
        if (!each.panel->isClosing) each.panel->NewDay();
    RefreshPopup();
}

// ---- the back key

void MenuManager::HandleKey(Key key, bool isDown) {
    static Ref<Component> pressedOn;  // the screen for which the key was pressed; only there its release counts
    if (!WindowInput::GoesBack(key)) return;
    bool isBack = key == Key::Back || GetPanelTop();  // the pad's dash button only closes screens: it never pauses or quits
    Component& screen = Here();
    if (isDown) return (void)(pressedOn = isBack && Aim::IsMeantFor(screen.Get<Canvas>(), Key::Back) ? &screen : nullptr);
    if (!isBack || pressedOn != &screen || Services::dialog) return;
    if (PanelLoading::Instance() && PanelLoading::Instance()->IsLoadingShowing()) return;
    if (OnEscapeKey) OnEscapeKey();
    else CloseTopPanel(false, {}, true);
}
