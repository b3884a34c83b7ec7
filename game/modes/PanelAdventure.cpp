// A hub with the campaign and a locked tile for survival.
#include "game/battle/BattleStartData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/modes/UIAdventureFeature.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Refreshes both tiles whenever the hub is shown, so the campaign tile follows stages won since
// the last visit. Its tap stores the game mode and then opens the campaign panel, while the
// survival tile just raises a notice.
struct COMPONENT(PanelAdventure, IBasePanel) {
    CHILD(UIAdventureFeature, uiCampaign);
    CHILD(UIAdventureFeature, uiSurvival);

    void OnEnable(Hook) override {
        auto [chapter, mode, stage] = PlayerSave().CampaignRoamingData().GetStageUnlock();
        // Chapter and stage count from 0, so chapter 1 with stage 4 is shown as chapter 2, stage
        // 5. The mode is passed last.
        std::string position =
            GameLocalize::GetTextFormat("campaign/campaign_desc", {chapter + 1, stage + 1, GameLocalize::GetChapterMode(mode)});
        uiCampaign->SetData({this, &PanelAdventure::HandleOnCampaign}, position, true);
        uiSurvival->SetData([] { NotificationManager::Instance()->CommingSoon(); }, GameLocalize::CommingSoon(), false);
    }

private:
    void HandleOnCampaign() {
        BattleStartData::Instance().gameMode = GameMode::Campaign;
        MenuManager::Instance()->ShowPanel(PanelType::PanelCampaign);
    }
};
