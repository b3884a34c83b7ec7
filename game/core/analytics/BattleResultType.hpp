// How a battle ended for the player.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(BattleResultType, Lose, Win, Draw)
