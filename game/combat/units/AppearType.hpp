// How an enemy enters. Type_1: out of smoke. Type_2: it waits at its place from the start. Type_3: it leaps in. Type_4: with an
// entrance animation of its own.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AppearType, Random, Type_1, Type_2, Type_3, Type_4)
