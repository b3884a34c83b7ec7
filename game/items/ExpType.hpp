// Whose experience an item raises: the player's account or a hero.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ExpType, ExpAccount, ExpUnit)
