#include "game/battle/map/BaseListSpawn.hpp"

// Guards of a hidden place. They are no wave: the battle is won without finding them.
COMPONENT(ListSpawnEnemyHide, BaseListSpawn) {};
