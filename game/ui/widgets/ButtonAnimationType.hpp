#pragma once
#include "engine/core/Enum.hpp"

// How a UIEffectButton reacts to a press: BACK, for back buttons, looks like SCALE.
ENUM(ButtonAnimationType, NONE, SCALE, BACK)
