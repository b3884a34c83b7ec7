#pragma once
#include "engine/core/Enum.hpp"

ENUM(EmailType, MonthlyDay, SuperMonthlyDay)
