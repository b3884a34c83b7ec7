#pragma once
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

// The owner of the running battle.
COMPONENT_BASE(BattleManager, SceneSingleton<BattleManager>) {
    bool isEnded = false;
    Ref<DynamicUnit> player;  // the hero that the player steers

    int playerBloodCount = 0, playerBloodGroundCount = 0, bloodExplodeCount = 0;  // in play
};
