#pragma once
#include "engine/core/Enum.hpp"

ENUM(QuestBattleType, Stage, Ingame, Victory)
