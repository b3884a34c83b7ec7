// The kinds of equipment from which a summon draws.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GachaType, All, Weapon, NotWeapon)
