/*
 * Starts the boss cutscene when the player's current hero enters the zone, ignores other units,
 * and then switches itself off so that a second visit shows nothing.
 */
#include "game/battle/BattleManager.hpp"
#include "game/battle/MapZone.hpp"
#include "game/battle/UICutSceneBoss.hpp"

// When the hero first comes here, the boss shows himself.
COMPONENT(TriggerCutscene, MapZone) {
    FIELD(float, ortho, 3);
    FIELD(Vector2, localPosition);
    FIELD(float, timeShowCutScene, 7);

protected:
    void Enter(DynamicUnit& hero) override {
        if (BattleManager::Instance()->player != hero) return;
        UICutSceneBoss::Instance()->ShowCutSceneBossStart({ortho, localPosition, timeShowCutScene});
        SetActive(false);
    }
};
