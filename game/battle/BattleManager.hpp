#pragma once
#include "game/core/SceneSingleton.hpp"

// The owner of the running battle.
COMPONENT_BASE(BattleManager, SceneSingleton<BattleManager>) {
    bool isEnded = false;
};
