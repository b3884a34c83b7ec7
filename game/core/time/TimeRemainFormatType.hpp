// How UITimeRemain writes a duration.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TimeRemainFormatType, SS, MMSS, HHMM, HHMMSS, DDHHMMSS, DDHHMMSSFull, Auto, AutoFull, HHMMSSFull)
