/*
 * Registers HeroSpawnPosition and defines none of its methods here.
 */
#include "game/battle/HeroSpawnPosition.hpp"

REGISTER(HeroSpawnPosition);
