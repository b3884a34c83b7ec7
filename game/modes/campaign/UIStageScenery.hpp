#pragma once
#include "engine/ui/Widget.hpp"
#include "game/config/modes/CampaignType.hpp"

// Shows where a stage is fought, as its battle does.
COMPONENT_BASE(UIStageScenery, Component) {
    CHILD(SceneObject, place);

    void SetData(int mapId, int stageId, CampaignType campaignType = CampaignType::Normal);

    void OnDisable(Hook) override;

private:
    void Place(const SceneObject& scenery);
    Routine FadeIn();

    std::string shown;
    Routine fading;
};
