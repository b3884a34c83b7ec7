// How a quest counts reports: by adding them up, or by keeping the highest.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(QuestType, COUNT, Max)
