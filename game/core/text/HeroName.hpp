// A hero's name as the player's language writes it.
#pragma once
#include "game/core/constants/UnitType.hpp"

std::string HeroName(UnitType hero);
