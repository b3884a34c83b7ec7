#pragma once
#include "engine/core/Enum.hpp"

ENUM(SpawnTriggerType, Collider)
