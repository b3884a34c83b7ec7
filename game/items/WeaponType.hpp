// Kinds of weapons, each for one hero. All stands for other equipment, which every hero can wear.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(WeaponType, None = -1, All, GreatSword, Book, Sword, Scythe)
