#include "engine/physics/Collider.hpp"
#include "game/battle/hud/UICutSceneBoss.hpp"

// Plays the boss cutscene when the first thing enters, whatever it is. Keep earlier waves out of the zone with a gate.
struct COMPONENT(TriggerCutscene, Component) {
    FIELD(std::vector<CameraData>, datas);  // the shots before the one that shows the boss
    FIELD(float, ortho, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeShowCutScene, 7);
    PART(Collider, zone);

    void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &TriggerCutscene::HandleOnTriggerEnter}; }

private:
    void HandleOnTriggerEnter() {
        std::vector<CameraData> shots = datas;
        shots.push_back({ortho, localPosition, timeShowCutScene});
        UICutSceneBoss::Instance()->ShowCutSceneBossStart(std::move(shots));
        SetActive(false);
    }
};
