// The two monthly cards.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(MonthlyPackType, Normal, Supper)
