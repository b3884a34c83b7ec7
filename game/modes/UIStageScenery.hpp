#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/config/CampaignType.hpp"

// Shows where a stage is fought, as its battle does.
COMPONENT_BASE(UIStageScenery, Component) {
    CHILD(SceneObject, place);

    void SetData(int mapId, int stageId, CampaignType campaignType = CampaignType::Normal);

private:
    std::string shown;
};
