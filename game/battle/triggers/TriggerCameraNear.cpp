#include "game/battle/camera/CameraController.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Changes the camera's zoom while the player's hero is inside.
struct COMPONENT(TriggerCameraNear, MapZone) {
    FIELD(float, orthoSize);
    FIELD(float, radius);                   // how many metres around the hero stay in view
    FIELD(bool, IsSetDefaultCamera, true);  // restores the default zoom when the hero leaves

protected:
    void Enter(DynamicUnit&) override { CameraController::Instance()->SetDataCameraNear(orthoSize, radius); }
    void Exit(DynamicUnit&) override {
        if (IsSetDefaultCamera) CameraController::Instance()->SetDataDefaultCameraNear();
    }
};
