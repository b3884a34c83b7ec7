#pragma once
#include "engine/core/Enum.hpp"

// The speakers of battle dialogues.
ENUM(DailogStepType, None = -1, NPC, Zedivi, Davadezu, Darirav_Swordman, Leonard)
