/*
 * Starts a battle from any mode's screen and counts a screen's first showing for analytics.
 */
#include "game/modes/ModeUtility.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void ModeUtility::EnterBattle(GameMode gameMode) {
    // The mode must be stored before the scene loads, since the battle reads it from there.
    BattleStartData::Instance().gameMode = gameMode;
    MenuManager::Instance()->CloseAllMenu();
    PanelLoading::Instance()->LoadScene("BattleScene");
}

void ModeUtility::CountFirstShow(const std::string& key) {
    AnalyticsRoamingData& analytics = PlayerSave().AnalyticsRoamingData();
    // Leaving here also spares a save when nothing was counted.
    if (!analytics.CanShowPopup(key)) return;
    analytics.AddNumberShowPopup(key, false);
    analytics.SaveData(false, false);
}
