#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/heroes/ai/RankDifficultyData.hpp"

enum class BattleResultType : int;

// Leads a battle against the heroes of another player. There are none yet.
COMPONENT_BASE(ArenaManager, SceneSingleton<ArenaManager>) {
    FIELD(std::vector<RankDifficultyData>, difficultyDatas);  // by ArenaServerRankType

    void OnComplete(BattleResultType) {}
    bool AIChangeHero(bool, bool) {
        return false;
    }  // the opponent brings in his other hero, if he can: by force, immortal at first
};
