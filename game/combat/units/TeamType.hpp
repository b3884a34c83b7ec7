#pragma once
#include "engine/core/Enum.hpp"

ENUM(TeamType, All = -1, Ally, Enemy)
