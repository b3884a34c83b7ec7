#include "game/battle/BattleManager.hpp"
#include "game/battle/MapZone.hpp"

// When the hero first comes here, the controls make room for something to see.
COMPONENT(TriggerHUD, MapZone) {
    FIELD(float, timeShowCutScene, 7);

protected:
    void Enter(DynamicUnit & hero) override {
        if (BattleManager::Instance()->player == hero && !std::exchange(isTriggered, true)) Hide();
    }

private:
    Routine Hide() {
        Ref<BattleManager> battle = BattleManager::Instance();
        battle->SetActiveInputController(false);
        co_await Seconds(timeShowCutScene);
        if (!battle->isComplete) battle->SetActiveInputController(true);
    }
    bool isTriggered = false;
};
