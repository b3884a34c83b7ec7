#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Plays the boss cutscene when the first unit enters. Keep earlier waves out of the zone with a gate.
COMPONENT(TriggerCutscene, MapZone) {
    FIELD(std::vector<CameraData>, datas);  // what is seen of him before he shows himself
    FIELD(float, ortho, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeShowCutScene, 7);

protected:
    Visitor ReactsTo() const override { return Visitor::AnyUnit; }
    void Enter(DynamicUnit&) override {
        datas.push_back({ortho, localPosition, timeShowCutScene});
        UICutSceneBoss::Instance()->ShowCutSceneBossStart(datas);
        SetActive(false);
    }
};
