// Kinds of mail that the game sends to its player.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EmailType, MonthlyDay, SuperMonthlyDay)
