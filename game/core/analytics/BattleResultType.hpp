#pragma once
#include "engine/core/Enum.hpp"

ENUM(BattleResultType, Lose, Win, Draw)
