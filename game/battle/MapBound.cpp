/*
 * Registers MapBound, which carries a boundType and no behaviour.
 */
#include "game/battle/MapBound.hpp"

REGISTER(MapBound);
