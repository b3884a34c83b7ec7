#pragma once
#include "game/core/SceneSingleton.hpp"

enum class BattleResultType : int;

// Leads a battle against the heroes of another player. There are none yet.
COMPONENT_BASE(ArenaManager, SceneSingleton<ArenaManager>) {
    void OnComplete(BattleResultType) {}
};
