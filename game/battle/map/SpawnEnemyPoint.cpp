/*
 * Picks the level for a difficulty; an index other than 1 or 2 gets `level`.
 */
#include "game/battle/map/SpawnEnemyPoint.hpp"

REGISTER(SpawnEnemyPoint);

int SpawnEnemyPoint::GetLevel(int index) const { return (index == 2 ? levelNightmare : index == 1 ? levelHard : level) - 1; }
