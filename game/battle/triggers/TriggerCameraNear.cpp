#include "game/battle/BattleManager.hpp"
#include "game/battle/CameraController.hpp"
#include "game/battle/triggers/MapZone.hpp"

// As long as the player's hero is in here, the camera shows more, or less.
struct COMPONENT(TriggerCameraNear, MapZone) {
    FIELD(float, orthoSize);
    FIELD(float, radius);
    FIELD(bool, IsSetDefaultCamera, true);  // when he leaves

protected:
    Visitor ReactsTo() const override { return Visitor::Hero; }
    void Enter(DynamicUnit& hero) override {
        if (IsPlayer(hero)) CameraController::Instance()->SetDataCameraNear(orthoSize, radius);
    }
    void Exit(DynamicUnit& hero) override {
        if (IsSetDefaultCamera && IsPlayer(hero)) CameraController::Instance()->SetDataDefaultCameraNear();
    }

private:
    // A hero who was switched out leaves the field after the other one has come into the zone.
    static bool IsPlayer(DynamicUnit& hero) {
        Ref<BattleManager> battle = BattleManager::Instance();
        return battle && battle->player == &hero;
    }
};
