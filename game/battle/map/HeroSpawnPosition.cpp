/*
 * Registers the marker component, which has no behaviour of its own.
 */
#include "game/battle/map/HeroSpawnPosition.hpp"

REGISTER(HeroSpawnPosition);
