#pragma once
#include "engine/ui/Widget.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"

// Shows the scenery of a stage as it looks in battle.
struct COMPONENT_BASE(UIStageScenery, Component) {
    CHILD(SceneObject, place);
    FIELD(std::string, environment);  // optional: the scenery's template; otherwise, SetData chooses it

    void SetData(int mapId, int stageId, CampaignType campaignType, ChapterMode mode);
    // Arguments: the templates of the scenery and of its light.
    void SetData(const std::string& path, const std::string& light = {});
    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    void Place(const SceneObject& scenery, const SceneObject* light);
    Routine FadeIn();

    std::string shown;
    Routine fading;
};
