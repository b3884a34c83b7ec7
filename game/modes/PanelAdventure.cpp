// The hub with the campaign's tile and a locked tile for survival.
#include "game/battle/BattleStartData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/UIAdventureFeature.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

struct COMPONENT(PanelAdventure, IBasePanel) {
    CHILD(UIAdventureFeature, uiCampaign);
    CHILD(UIAdventureFeature, uiSurvival);

    void OnEnable(Hook) override {
        uiCampaign->SetData({this, &PanelAdventure::HandleOnCampaign}, ModeUtility::CampaignPosition(), true);
        uiSurvival->SetData([] { NotificationManager::Instance()->CommingSoon(); }, GameLocalize::CommingSoon(), false);
    }

private:
    void HandleOnCampaign() {
        BattleStartData::Instance().gameMode = GameMode::Campaign;
        MenuManager::Instance()->ShowPanel(PanelType::PanelCampaign);
    }
};
