/*
 * Registers BurnTrap and defines none of its methods here.
 */
#include "game/battle/BurnTrap.hpp"

REGISTER(BurnTrap);
