// The short ways to common popups.
#include "game/core/GameLocalize.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PopupMessageData.hpp"
#include "game/ui/PopupYesNoData.hpp"

void MenuManager::ShowPopupInfo(const std::string& content, const std::string& title) {
    PopupMessageData data;
    data.SetDataInfo(title, content);
    ShowPanel(PanelType::PopupMessage, data);
}
void MenuManager::ShowPopupYesNo(const std::string& title, const std::string& description, Action<> callbackYes,
                                 Action<> callbackNo) {
    PopupMessageData data;
    data.SetDataYesNo(title, description, "", "", callbackYes, callbackNo);
    ShowPanel(PanelType::PopupMessage, data);
}
void MenuManager::ShowPopupComfirm(const std::string& title, const std::string& description, Action<> callbackYes) {
    PopupMessageData data;
    data.SetDataConfirm(title, description, callbackYes);
    ShowPanel(PanelType::PopupMessage, data);
}

// In the next frame, so that it comes to lie over whatever opens in this one.
void MenuManager::ShowPopupForceComfirm(const std::string& title, const std::string& description, Action<> callbackYes) {
    PopupMessageData data;
    data.SetDataForceConfirm(title, description, callbackYes);
    Delay(0,
          {this, [](MenuManager& self, PopupMessageData& data) { self.ShowPanel(PanelType::PopupForceUpdateGame, data); }, data});
}

void MenuManager::ShowPopupYesNoTitle(const std::string& description, Action<> onYes, Action<> onNo, const std::string& title,
                                      const std::string& yes, const std::string& no) {
    ShowPanel(PanelType::PopupYesNoTitle, PopupYesNoData{description, onYes, onNo, no, yes, title});
}
