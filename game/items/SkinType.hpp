// What a skin covers: the hero's clothes or the weapon.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(SkinType, Costume, Weapon)
