#pragma once
#include "engine/core/Enum.hpp"

// The tabs of PanelRune.
ENUM(RuneTabType, Equip, Fuse, LevelUp)
