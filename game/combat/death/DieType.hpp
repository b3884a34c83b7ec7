// Variants of death animations.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DieType, Type_1, Type_2, Type_3, Type_Random)
