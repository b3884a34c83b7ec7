#include "game/modes/campaign/UIStageScenery.hpp"

#include "engine/core/Templates.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/constants/TagConstants.hpp"

REGISTER(UIStageScenery);

static std::string seenLast;  // the scenery shown last, on any screen

void UIStageScenery::SetData(int mapId, int stageId, CampaignType campaignType, ChapterMode mode) {
    SetData(BattleStartData::GetEnvironment(mapId, stageId, campaignType), BattleStartData::GetLight(mapId, mode));
}

void UIStageScenery::OnEnable(Hook) {
    if (!environment.empty()) SetData(environment);
}

void UIStageScenery::SetData(const std::string& path, const std::string& light) {
    const SceneObject* scenery = Templates::Load(path);
    if (!scenery) return;
    std::string look = path + light;
    bool isNew = std::exchange(seenLast, look) != look;
    if (std::exchange(shown, look) != look) Place(*scenery, light.empty() ? nullptr : Templates::Load(light));
    if (isNew) fading = FadeIn();
}
void UIStageScenery::OnDisable(Hook) {
    Get<Widget>()->opacity = 1;
    place->SetActive(true);
}

void UIStageScenery::Place(const SceneObject& scenery, const SceneObject* light) {
    if (SceneObject* before = place->Child(0)) before->Destroy();
    SceneObject& made = Templates::Spawn(scenery, light ? Templates::Copy(*light, *place) : *place);
    made.SetLocalPosition({0, -3.2f});  // the middle of the view is 3.2 m above the scenery's origin
    for (SceneObject* child : made.Children())
        if (child->tag == TagConstants::Ground || child->name == ConfigConstants::Ambience)
            child->SetActive(false);  // only the scenery's pictures are needed, not its ground or sound
    made.SetActive(true);
}

// Gives the pictures a quarter of a second to load in the background, so that they appear together, and with them the figures
// that a layout places in front of them.
Routine UIStageScenery::FadeIn() {
    constexpr float loading = 0.25f;
    Get<Widget>()->opacity = 0.001f;  // invisible, but not 0: only what is drawn gets loaded
    Tween::To(*Get<Widget>(), &Widget::opacity, 1, 0.3f).After(loading).RealTime();
    place->SetActive(false);
    co_await RealSeconds(loading);
    place->SetActive(true);
}
