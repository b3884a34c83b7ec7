// Kinds of weapons. All but All belong to one hero.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(WeaponType, None = -1, All, GreatSword, Book, Sword, Scythe)
