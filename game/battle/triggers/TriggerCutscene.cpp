#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// When the hero first comes here, the boss shows himself.
COMPONENT(TriggerCutscene, MapZone) {
    FIELD(std::vector<CameraData>, datas);  // what is seen of him before he shows himself
    FIELD(float, ortho, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeShowCutScene, 7);

protected:
    void Enter(DynamicUnit&) override {
        datas.push_back({ortho, localPosition, timeShowCutScene});
        UICutSceneBoss::Instance()->ShowCutSceneBossStart(datas);
        SetActive(false);
    }
};
