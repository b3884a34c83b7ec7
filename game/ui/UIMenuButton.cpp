/*
 * Shows a menu button while its panel exists and opens that panel on a click, once the connection
 * and CanOpen allow it.
 */
#include "game/ui/UIMenuButton.hpp"

#include "game/core/GameAnalytics.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIMenuButton);

void UIMenuButton::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIMenuButton::Open}; }

void UIMenuButton::Refresh() { SetActive(IsShown()); }
bool UIMenuButton::IsShown() { return MenuManager::HasPanel(panelType); }

void UIMenuButton::Open() {
    // Counted before the checks, so refused clicks count too.
    GameAnalytics::ButtonClick("main_menu", click);
    if (needsConnection && !MenuManager::Instance()->CheckConnect(true)) return;
    if (CanOpen()) MenuManager::Instance()->ShowPanel(panelType, Data(), {}, OnClosed());
}
