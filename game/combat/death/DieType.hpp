// How an enemy dies. Type_1: it explodes. Type_2: it falls dead. Type_3: it is cut in two.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DieType, Type_1, Type_2, Type_3, Type_Random)
