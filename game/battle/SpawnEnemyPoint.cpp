#include "game/battle/SpawnEnemyPoint.hpp"

REGISTER(SpawnEnemyPoint);

int SpawnEnemyPoint::GetLevel(int index) const {
    int own = index == 2 ? levelNightmare : index == 1 ? levelHard : level;
    return std::max(1, own) - 1;
}
