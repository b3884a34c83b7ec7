#pragma once
#include "engine/core/Enum.hpp"

ENUM(DailogStepType, None = -1, NPC, Zedivi, Davadezu, Darirav_Swordman, Leonard)
