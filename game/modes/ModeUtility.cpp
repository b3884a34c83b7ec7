#include "game/modes/ModeUtility.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void ModeUtility::EnterBattle(GameMode gameMode) {
    BattleStartData::Instance().gameMode = gameMode;
    MenuManager::Instance()->CloseAllMenu();
    PanelLoading::Instance()->LoadScene("BattleScene");
}

static void OpenModePage() {
    Ref<MenuManager> menu = MenuManager::Instance();
    switch (GameMode mode = BattleStartData::Instance().gameMode) {
        case GameMode::Campaign: return;  // stays in the main menu, which offers the next stage
        case GameMode::TryHero: return menu->OpenWay(MenuManager::wayBack);
        case GameMode::EquipmentTrial: return menu->GoToPanel(QuestGoToType::DailyLogin, 1);
        default: menu->GoToGameMode(mode);
    }
}
void ModeUtility::LeaveBattle() { PanelLoading::Instance()->LoadScene("MenuScene", &OpenModePage); }

void ModeUtility::CountFirstShow(const std::string& key) {
    AnalyticsRoamingData& analytics = PlayerSave().AnalyticsRoamingData();
    if (!analytics.CanShowPopup(key)) return;
    analytics.AddNumberShowPopup(key, false);
    analytics.SaveData(false, false);
}
