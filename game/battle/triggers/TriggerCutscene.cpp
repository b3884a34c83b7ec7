#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Plays the boss cutscene when the hero first enters.
struct COMPONENT(TriggerCutscene, MapZone) {
    FIELD(std::vector<CameraData>, datas);  // the shots before the one that shows the boss
    FIELD(float, ortho, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeShowCutScene, 7);

protected:
    void Enter(DynamicUnit&) override {
        std::vector<CameraData> shots = datas;
        shots.push_back({ortho, localPosition, timeShowCutScene});
        UICutSceneBoss::Instance()->ShowCutSceneBossStart(std::move(shots));
        SetActive(false);
    }
};
