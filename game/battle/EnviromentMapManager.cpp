/*
 * Registers EnviromentMapManager and defines none of its methods here.
 */
#include "game/battle/EnviromentMapManager.hpp"

REGISTER(EnviromentMapManager);
