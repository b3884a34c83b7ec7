// The period after which an offer's purchase limit resets.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(LimitType, None, Day, Event, Season, Week)
