// Which equipment a summon draws from.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GachaType, All, Weapon, NotWeapon)
