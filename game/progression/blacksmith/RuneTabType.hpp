#pragma once
#include "engine/core/Enum.hpp"

ENUM(RuneTabType, Equip, Fuse, LevelUp)
