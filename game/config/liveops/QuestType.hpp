// How a quest counts the reported values: it adds them up, or keeps the highest.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(QuestType, COUNT, Max)
