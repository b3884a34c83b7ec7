#pragma once
#include "engine/core/Enum.hpp"

ENUM(QuestType, COUNT, Max)
