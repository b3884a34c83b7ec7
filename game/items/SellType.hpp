#pragma once
#include "engine/core/Enum.hpp"

ENUM(SellType, Sell, Smelt)
