// Ranks of the combo counter, from the lowest.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TextComboType, none = -1, c, b, a, s, ss, sss)
