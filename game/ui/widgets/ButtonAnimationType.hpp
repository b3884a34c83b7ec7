#pragma once
#include "engine/core/Enum.hpp"

// How a UIEffectButton reacts to a press.
ENUM(ButtonAnimationType, NONE, SCALE, BACK)
