#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// When the hero first comes here, the camera shows him something.
COMPONENT(TriggerCameras, MapZone) {
    FIELD(std::vector<CameraData>, datas);
    FIELD(bool, showButtonSkip);

protected:
    void Enter(DynamicUnit&) override {
        UICutSceneBoss::Instance()->TriggerCamera(datas, showButtonSkip);
        SetActive(false);
    }
};
