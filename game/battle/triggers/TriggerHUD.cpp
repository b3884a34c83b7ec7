#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Hides the controls for a while when the hero first enters, like a cutscene, but the camera stays with the hero.
struct COMPONENT(TriggerHUD, MapZone) {
    FIELD(float, timeShowCutScene, 7);
    FIELD(bool, showButtonSkip);

protected:
    void Enter(DynamicUnit&) override {
        UICutSceneBoss::Instance()->TriggerCamera({{.orthoSize = 0, .timeDelayShowNearCamera = timeShowCutScene}},
                                                  showButtonSkip);
        SetActive(false);
    }
};
