#pragma once
#include "engine/core/Enum.hpp"

// The layers in which the map generator (ToolGenMap) places decoration, from back to front.
ENUM(LayerUnit, Default, Background, Farground, Middleground_2, Middleground_1, Nearground, Ground, Unit, Foreground, Effect, UI)
