#include "game/battle/camera/CameraController.hpp"
#include "game/battle/triggers/MapZone.hpp"

// As long as the player's hero is in here, the camera shows more, or less.
struct COMPONENT(TriggerCameraNear, MapZone) {
    FIELD(float, orthoSize);
    FIELD(float, radius);
    FIELD(bool, IsSetDefaultCamera, true);  // when he leaves

protected:
    void Enter(DynamicUnit&) override { CameraController::Instance()->SetDataCameraNear(orthoSize, radius); }
    void Exit(DynamicUnit&) override {
        if (IsSetDefaultCamera) CameraController::Instance()->SetDataDefaultCameraNear();
    }
};
