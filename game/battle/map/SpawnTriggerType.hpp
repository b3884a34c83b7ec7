#pragma once
#include "engine/core/Enum.hpp"

// What triggers a group of enemies: a note for the editors of maps, without effect in the game.
ENUM(SpawnTriggerType, Collider)
