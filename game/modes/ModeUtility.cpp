#include "game/modes/ModeUtility.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void ModeUtility::EnterBattle(GameMode gameMode) {
    BattleStartData::Instance().gameMode = gameMode;
    MenuManager::Instance()->CloseAllMenu();
    PanelLoading::Instance()->LoadScene("BattleScene");
}

std::string ModeUtility::CampaignPosition() {
    auto [chapter, mode, stage] = PlayerSave().CampaignRoamingData().GetStageUnlock();
    return GameLocalize::GetTextFormat("campaign/campaign_desc", {chapter + 1, stage + 1, GameLocalize::GetChapterMode(mode)});
}

void ModeUtility::CountFirstShow(const std::string& key) {
    AnalyticsRoamingData& analytics = PlayerSave().AnalyticsRoamingData();
    if (!analytics.CanShowPopup(key)) return;
    analytics.AddNumberShowPopup(key, false);
    analytics.SaveData(false, false);
}
