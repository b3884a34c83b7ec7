#pragma once
#include "engine/core/Enum.hpp"

ENUM(LayerUnit, Default, Background, Farground, Middleground_2, Middleground_1, Nearground, Ground, Unit, Foreground, Effect, UI)
