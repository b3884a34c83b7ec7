// Places on a unit where effects and hit volumes can be attached.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EffectPositionType, None = -1, Bot, Mid, Top, Wrist_R, Wrist_L, Ankle_R, Ankle_L, Chest, Head, UpperTop)
