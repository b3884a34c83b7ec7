#include "game/battle/BattleManager.hpp"
#include "game/battle/CameraController.hpp"
#include "game/battle/MapZone.hpp"

struct CameraData {
    FIELD(float, orthoSize, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeDelayShowNearCamera, 1.5f);  // how long it is seen
};

// When the hero first comes here, the camera shows him something. He stands still meanwhile, and nobody strikes.
COMPONENT(TriggerCameras, MapZone) {
    FIELD(std::vector<CameraData>, datas);

protected:
    void Enter(DynamicUnit& hero) override {
        if (BattleManager::Instance()->player == hero && !std::exchange(isTriggered, true)) Show();
    }

private:
    Routine Show() {
        Ref<BattleManager> battle = BattleManager::Instance();
        Ref<CameraController> camera = CameraController::Instance();
        battle->SetActiveInputController(false);
        battle->SetCanPlayEnemy(false);
        for (const CameraData& shot : datas) {
            camera->SetDataAndActiveCameraBoss(true, shot.orthoSize, shot.localPosition);
            co_await Seconds(shot.timeDelayShowNearCamera);
        }
        camera->SetDataAndActiveCameraBoss(false);
        battle->SetCanPlayEnemy(true);
        battle->SetActiveInputController(true);
    }
    bool isTriggered = false;
};
