#pragma once
#include "engine/core/Enum.hpp"

// How a wall or zone of a map reacts when its fight begins or ends.
ENUM(MapBoundType, Pivod, HideWhenClear, TriggerCollider, ShowWhenClear, ShowWhenTrigger, ZoomWhenTrigger, BlockPort)
