// A hero's name in the player's language.
#pragma once
#include "game/core/constants/UnitType.hpp"

std::string HeroName(UnitType hero);
