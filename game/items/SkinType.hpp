#pragma once
#include "engine/core/Enum.hpp"

ENUM(SkinType, Costume, Weapon)
