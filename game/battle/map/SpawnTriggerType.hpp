#pragma once
#include "engine/core/Enum.hpp"

// What triggers a group of enemies.
ENUM(SpawnTriggerType, Collider)
