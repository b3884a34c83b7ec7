#pragma once
#include "engine/core/Enum.hpp"

// Where on its map a PortalBlock is: a passage that closes when the hero enters. At the start and end it is always closed.
ENUM(BlockType, Normal, Start, End)
