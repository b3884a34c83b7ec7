// The sides of a battle. Allies are the player's side.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TeamType, All = -1, Ally, Enemy)
