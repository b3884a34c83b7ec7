/*
 * Shows or hides a menu button and opens its screen on a click; derived buttons steer both through
 * virtual methods.
 */
#include "game/ui/menu/UIMenuButton.hpp"

#include "game/core/analytics/GameAnalytics.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIMenuButton);

void UIMenuButton::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIMenuButton::Open}; }

void UIMenuButton::Refresh() {
    bool isShown = IsShown();
    SetActive(isShown);
    if (isShown) RefreshLock();
}

void UIMenuButton::Open() {
    // The lock only decides about logging here; a click on a locked button still reaches Enter.
    if (logsWhenLocked || IsUnlocked()) GameAnalytics::ButtonClick("main_menu", click);
    if (IsOffered()) MenuManager::Instance()->Enter(panelType, Data(), {}, {this, &UIMenuButton::HandleOnClosed});
}
