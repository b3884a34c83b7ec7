#include "game/battle/camera/CameraController.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Switches to the boss camera when the hero first enters. The fight goes on meanwhile.
struct COMPONENT(TriggerCamera, MapZone) {
    FIELD(float, orthoSize, 3);
    FIELD(Vector2, localPosition);          // the point of the map in the middle of the view
    FIELD(float, timeDelayShowNearCamera);  // seconds until the camera returns to the hero; 0: never

protected:
    void Enter(DynamicUnit&) override {
        CameraController& camera = *CameraController::Instance();
        camera.SetDataAndActiveCameraBoss(true, orthoSize, localPosition);
        if (timeDelayShowNearCamera > 0)
            camera.Delay(timeDelayShowNearCamera,
                         {camera, [](CameraController& self) { self.SetDataAndActiveCameraBoss(false); }});
        SetActive(false);
    }
};
