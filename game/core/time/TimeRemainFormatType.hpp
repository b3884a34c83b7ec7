// How UITimeRemain writes a duration. TimeManager.hpp has an example of each.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TimeRemainFormatType, SS, MMSS, HHMM, HHMMSS, DDHHMMSS, DDHHMMSSFull, Auto, AutoFull, HHMMSSFull)
