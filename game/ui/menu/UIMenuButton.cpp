#include "game/ui/menu/UIMenuButton.hpp"

#include "game/core/analytics/GameAnalytics.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"

REGISTER(UIMenuButton);

void UIMenuButton::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIMenuButton::Open}; }

void UIMenuButton::Refresh() {
    bool isShown = IsShown();
    SetActive(isShown);
    if (!isShown) return;
    if (SceneObject* lock = Object().Find("goLock")) lock->SetActive(!IsUnlocked());
}

bool UIMenuButton::IsUnlocked() const { return ScreenEntry::Of(panelType).IsUnlocked(false); }

void UIMenuButton::Open() {
    if (logsWhenLocked || IsUnlocked()) GameAnalytics::ButtonClick("main_menu", click);
    if (IsOffered()) MenuManager::Instance()->Enter(panelType, Data(), {}, {this, &UIMenuButton::HandleOnClosed});
}
