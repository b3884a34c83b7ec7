/*
 * Places a copy of a stage's battle scenery into the UI, replacing the one before.
 */
#include "game/modes/UIStageScenery.hpp"

#include "engine/core/Templates.hpp"
#include "game/battle/BattleStartData.hpp"

REGISTER(UIStageScenery);

void UIStageScenery::SetData(int mapId, int stageId, CampaignType campaignType) {
    std::string path = BattleStartData::GetEnvironment(mapId, stageId, campaignType);
    const SceneObject* scenery = Templates::Load(path);
    // An unknown path keeps the present scenery, and the same path saves rebuilding it.
    if (!scenery || shown == path) return;
    shown = path;
    // Runs before the spawn, while the first child is still the old scenery.
    if (SceneObject* before = place->Child(0)) before->Destroy();
    SceneObject& made = Templates::Spawn(*scenery, *place);
    made.SetLocalPosition({0, -3.2f});  // the camera's height
    for (SceneObject* child : made.Children())
        if (child->tag == "Ground") child->SetActive(false);  // nobody walks here
    made.SetActive(true);
}
