// The player's choice of graphics quality.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GraphicsLevel, LOW, MEDIUM, HIGH)
