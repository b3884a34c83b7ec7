// The player's settings, with buttons to back up the save to the game server and to restore it.
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/screens/BackupDialogs.hpp"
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
    bool CanReloadGame = false;  // whether to reload the game when the popup closes, to show the new language

    void OnCreate(Hook) override {
        buttonBackup->OnClick += &PopupSetting::OnClickBackup;
        buttonRestore->OnClick += &PopupSetting::OnClickRestore;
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
    // Also runs after the gift popup has closed: a gift can make the player an operator.
    void ShowComplete() override { Refresh(); }
    void HandleOnClose() override {
        if (std::exchange(CanReloadGame, false)) GameSetup::Instance()->ReloadGame(true);
    }
    void NewDay() override {}  // stays open, since it may be waiting for the answer to a backup or a restore

private:
    void Refresh() {
        buttonOperator->SetActive(PlayerSave().AnalyticsRoamingData().canShowOperator);
        buttonCode->SetActive(GameRemoteConfig::Instance().GetValue("setting_code_enable", false));
        buttonLanguage->SetText(Localization::OwnName(Localization::Language()));
        textVersion->SetText(UIPatchNote::Version());
    }
    void OnClickCode() { MenuManager::Instance()->ShowPanel(PanelType::PopupGiftCode, {}, {}, {this, &PopupSetting::Refresh}); }

    static void OnClickBackup() {
        GameAnalytics::ButtonClick("setting", "save");
        if (PlayerService::HasProgressToBackUp()) return BackupDialogs::Instance().AskToBackUp();
        int stage = ConfigConstants::Instance().RequireMapBackup + 1;
        MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetTextFormat("setting/backup_condition", {stage}));
    }
    static void OnClickRestore() {
        GameAnalytics::ButtonClick("setting", "load");
        BackupDialogs::Instance().AskToRestore();
    }
};
