#pragma once
#include "engine/core/Enum.hpp"

ENUM(LimitType, None, Day, Event, Season, Week)
