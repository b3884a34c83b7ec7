// Whether a victory is the first one; rewards differ.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ClearType, First, Repeat)
