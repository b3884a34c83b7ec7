#pragma once
#include "engine/core/Enum.hpp"

ENUM(PanelAnimationType, NONE, SCALE)
