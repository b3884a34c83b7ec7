#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/triggers/MapZone.hpp"

// When the hero first comes here, the controls make room for something to see.
COMPONENT(TriggerHUD, MapZone) {
    FIELD(float, timeShowCutScene, 7);
    FIELD(bool, showButtonSkip);

protected:
    Visitor ReactsTo() const override { return Visitor::Hero; }
    void Enter(DynamicUnit&) override {
        UICutSceneBoss::Instance()->TriggerCamera({{.orthoSize = 0, .timeDelayShowNearCamera = timeShowCutScene}},
                                                  showButtonSkip);
        SetActive(false);
    }
};
