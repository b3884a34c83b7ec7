#pragma once
#include "engine/core/Enum.hpp"

// Where the goals for a stage's stars are shown: before the battle, during it, or on the victory screen.
ENUM(QuestBattleType, Stage, Ingame, Victory)
