#include "game/battle/map/SpawnEnemyPoint.hpp"

REGISTER(SpawnEnemyPoint);

constexpr int levelsPerMode = 60;  // one for each stage of the four chapters, so a mode begins where the one before it ends

int SpawnEnemyPoint::GetLevel(int index) const {
    int own = index == 2 ? levelNightmare : index == 1 ? levelHard : level;
    return (own > 0 ? own : level + index * levelsPerMode) - 1;
}
