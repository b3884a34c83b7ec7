// Variants of entrance animations.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AppearType, Random, Type_1, Type_2, Type_3, Type_4)
