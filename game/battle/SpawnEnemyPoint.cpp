#include "game/battle/SpawnEnemyPoint.hpp"

REGISTER(SpawnEnemyPoint);

constexpr int levelsPerMode = 30;  // as the rewards of the stages rise

int SpawnEnemyPoint::GetLevel(int index) const {
    int own = index == 2 ? levelNightmare : index == 1 ? levelHard : level;
    return (own > 0 ? own : level + index * levelsPerMode) - 1;
}
