#include "game/battle/BattleManager.hpp"

REGISTER(BattleManager);
