// The player's settings, and the way to back the save up on the game server and to restore it.
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/core/GameRemoteConfig.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/settings/UIPatchNote.hpp"

struct COMPONENT(PopupSetting, IBasePanel) {
    CHILD(Button, buttonBackup);
    CHILD(Button, buttonRestore);
    CHILD(Button, buttonLanguage);
    CHILD(Button, buttonCode);
    CHILD(Button, buttonOperator);
    CHILD(Button, buttonVersion);
    CHILD(Label, textVersion);
    FIELD(float, timeOut, 15);   // of the loading indicator, in seconds
    bool CanReloadGame = false;  // when it closes: screens have texts of the old language

    void OnCreate(Hook) override {
        buttonBackup->OnClick += {this, &PopupSetting::OnClickBackup};
        buttonRestore->OnClick += {this, &PopupSetting::OnClickRestore};
        buttonLanguage->OnClick += [] {
            GameAnalytics::ButtonClick("language", "language_click");
            MenuManager::Instance()->ShowPanel(PanelType::PopupLanguage);
        };
        buttonCode->OnClick += {this, &PopupSetting::OnClickCode};
        buttonOperator->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PanelOperator); };
        buttonVersion->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PopupPatchNote); };
        Hear(EventID::OnChangeLanguage, {this, [](PopupSetting& self) {
                                             self.CanReloadGame = true;
                                             self.Refresh();
                                         }});
    }
    void OnSetData(Hook) override { Refresh(); }
    void ShowComplete() override { Refresh(); }  // also after a gift's reward popup: the gift may have made an operator
    void HandleOnClose() override {
        if (std::exchange(CanReloadGame, false)) GameSetup::Instance()->ReloadGame(true);
    }

private:
    void Refresh() {
        buttonOperator->SetActive(PlayerSave().AnalyticsRoamingData().canShowOperator);
        buttonCode->SetActive(GameRemoteConfig::Instance().GetValue("setting_code_enable", false));
        buttonLanguage->SetText(Localization::OwnName(Localization::Language()));
        textVersion->SetText(UIPatchNote::Version());
    }
    void OnClickCode() { MenuManager::Instance()->ShowPanel(PanelType::PopupGiftCode, {}, {}, {this, &PopupSetting::Refresh}); }

    // ---- backup and restore

    static void Toast(const char* term) { MenuManager::Instance()->ShowNotification(GameLocalize::GetText(term)); }

    // Asks, signs in, and then sends under the loading indicator.
    void Ask(const char* title, const char* question, Action<> send) {
        if (!MenuManager::CheckConnect(true)) return;
        MenuManager::Instance()->ShowPopupYesNo(GameLocalize::GetText(title), GameLocalize::GetText(question),
                                                {this, &PopupSetting::SignIn, send});
    }
    void SignIn(const Action<>& send) { GamePlayUtility::Login({this, &PopupSetting::HandleSignIn, send}, true); }
    void HandleSignIn(const Action<>& send, bool isSignedIn) {
        if (!isSignedIn) return;
        PanelLoading::Instance()->ShowMiniLoading(timeOut);
        send();
    }

    void OnClickBackup() {
        GameAnalytics::ButtonClick("setting", "save");
        if (PlayerService::HasProgressToBackUp())
            return Ask("setting/backup", "setting/require_backup", {this, &PopupSetting::Backup});
        int stage = ConfigConstants::Instance().RequireMapBackup + 1;
        MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetTextFormat("setting/backup_condition", {stage}));
    }
    void Backup() {
        PlayerService::Instance().BackupData(BaseRoamingData::Instance(), {this, &PopupSetting::HandleBackup}, true);
    }
    void HandleBackup(GameClientCode code, bool) {
        PanelLoading::Instance()->HideLoading();
        Toast(IsSuccess(code) ? "setting/backup_finish" : "common/error");
    }

    void OnClickRestore() {
        GameAnalytics::ButtonClick("setting", "load");
        Ask("setting/restore", "setting/require_restore", {this, &PopupSetting::Restore});
    }
    void Restore() { PlayerService::Instance().RestoreData({this, &PopupSetting::HandleRestore}, true); }
    void HandleRestore(GameClientCode code, const PlayerService::SaveRoot& root) {
        PanelLoading::Instance()->HideLoading();
        if (code == GameClientCode::NOT_ENOUGH_REMAIN) return Toast("setting/reached_number_today");
        if (!root) return Toast(IsSuccess(code) || code == GameClientCode::NOT_FOUND ? "setting/data_empty" : "common/error");
        BaseRoamingData::SetInstance(root);
        root->StoreData();
        Toast("setting/restore_finish");
        GameSetup::Instance()->ReloadGame(true);
    }
};
