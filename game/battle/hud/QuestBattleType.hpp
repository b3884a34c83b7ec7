#pragma once
#include "engine/core/Enum.hpp"

// The screens that show the goals for a stage's stars.
ENUM(QuestBattleType, Stage, Ingame, Victory)
