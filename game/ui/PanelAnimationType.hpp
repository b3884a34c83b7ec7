#pragma once
#include "engine/core/Enum.hpp"

// How a screen opens and closes.
ENUM(PanelAnimationType, NONE, SCALE)
