#pragma once
#include "engine/core/Enum.hpp"

ENUM(BlockType, Normal, Start, End)
