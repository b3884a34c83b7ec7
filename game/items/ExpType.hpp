#pragma once
#include "engine/core/Enum.hpp"

ENUM(ExpType, ExpAccount, ExpUnit)
