#pragma once
#include "engine/core/Enum.hpp"

ENUM(ClearType, First, Repeat)
