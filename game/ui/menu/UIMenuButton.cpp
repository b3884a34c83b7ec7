#include "game/ui/menu/UIMenuButton.hpp"

#include "game/core/analytics/GameAnalytics.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIMenuButton);

void UIMenuButton::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIMenuButton::Open}; }

void UIMenuButton::Refresh() {
    bool isShown = IsShown();
    SetActive(isShown);
    if (!isShown) return;
    if (SceneObject* lock = Object().Find("goLock")) lock->SetActive(!IsOpen(false));
}

bool UIMenuButton::IsOpen(bool showNoti) {
    return feature == UnlockFeatureType::None || DataUtility::IsUnlockFeature(feature, showNoti);
}

void UIMenuButton::Open() {
    if (logsWhenLocked || IsOpen(false)) GameAnalytics::ButtonClick("main_menu", click);
    if (!IsOpen(true) || (needsConnection && !MenuManager::CheckConnect(true))) return;
    MenuManager::Instance()->ShowPanel(panelType, Data(), {}, {this, &UIMenuButton::HandleOnClosed});
}
