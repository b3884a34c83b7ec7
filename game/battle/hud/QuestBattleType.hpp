#pragma once
#include "engine/core/Enum.hpp"

// Where a list of star goals is shown.
ENUM(QuestBattleType, Stage, Ingame, Victory)
