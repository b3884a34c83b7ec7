#include "game/battle/map/SpawnEnemyPoint.hpp"

REGISTER(SpawnEnemyPoint);

constexpr int levelsPerMode = 38;  // measured: who comes from the mode before wins with ease at first, and hardly at its end

int SpawnEnemyPoint::GetLevel(int index) const {
    int own = index == 2 ? levelNightmare : index == 1 ? levelHard : level;
    return (own > 0 ? own : level + index * levelsPerMode) - 1;
}
