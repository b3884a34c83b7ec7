/*
 * Declares the enumeration of quest tabs: daily, weekly and adventure.
 */
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TabQuestType, Daily, Weekly, Adventure)
