#pragma once
#include "engine/core/Enum.hpp"

// The place of a PortalBlock on its map. Those at the start and end are closed from the beginning.
ENUM(BlockType, Normal, Start, End)
