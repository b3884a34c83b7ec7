#include "game/battle/triggers/BurnTrap.hpp"

REGISTER(BurnTrap);
