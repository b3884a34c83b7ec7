#pragma once
#include "engine/core/Enum.hpp"

ENUM(ButtonAnimationType, NONE, SCALE, BACK)
