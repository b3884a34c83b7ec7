// Whether a victory in a stage is the player's first one there. The first one has other rewards.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ClearType, First, Repeat)
