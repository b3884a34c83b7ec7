#include "game/battle/camera/CameraController.hpp"
#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Plays a sequence of boss camera shots when the hero first enters. The camera stays on the last shot; a shot without a time
// ends the sequence.
struct COMPONENT(TriggerCameras, MapZone) {
    FIELD(std::vector<CameraData>, datas);

    void OnEnable(Hook) override { zone->SetEnabled(true); }

protected:
    void Enter(DynamicUnit&) override {
        zone->SetEnabled(false);
        Play();
    }

private:
    Routine Play() {
        for (const CameraData& shot : datas) {
            CameraController::Instance()->SetDataAndActiveCameraBoss(true, shot.orthoSize, shot.localPosition);
            if (shot.timeDelayShowNearCamera <= 0) co_return;
            co_await Seconds(shot.timeDelayShowNearCamera);
        }
    }
};
