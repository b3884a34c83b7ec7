// A chapter of the campaign: its map of stages, and the chests for stars.
#pragma once
#include "engine/ui/Bar.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/modes/campaign/UICampaignMode.hpp"
#include "game/modes/campaign/UIStage.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIItemRewardInfo.hpp"

struct COMPONENT_BASE(PanelCampaign, IBasePanel) {  // optional payload: the mode to open
    CHILD(Label, title);
    CHILD(Label, textChapter);
    FIELD(std::vector<Ref<UIStage>>, uiStages);
    CHILD(UIStage, stageFarm);
    CHILD(UIHero, marker);  // stands at the next stage
    CHILD(Button, buttonChapter);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonPre);
    CHILD(Button, buttonNext);
    CHILD(UICampaignMode, campaignMode);
    FIELD(std::vector<Ref<Button>>, buttonFirstClearRewards);  // the chests for 15, 30 and 45 stars
    CHILD(ProgressBar, progression);
    CHILD(Label, textStar);
    CHILD(UIItemRewardInfo, itemRewardInfo);  // shows the content of a chest

    void Refresh();

    void OnCreate(Hook) override;
    void ShowComplete() override { Refresh(); }

protected:
    void TakeData(const std::any& asked) override;

private:
    void PlaceMarker(int next);
    void Turn(int chapters);
    void FirstClearReward(int index);
};
