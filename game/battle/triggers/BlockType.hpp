#pragma once
#include "engine/core/Enum.hpp"

// Where a passage (PortalBlock) is on its map. Normal: it closes when the hero enters. Start, End: it is always closed.
ENUM(BlockType, Normal, Start, End)
