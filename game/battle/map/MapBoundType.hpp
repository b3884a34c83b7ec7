#pragma once
#include "engine/core/Enum.hpp"

// What a wall or zone of a map does when its fight begins or ends.
ENUM(MapBoundType, Pivod, HideWhenClear, TriggerCollider, ShowWhenClear, ShowWhenTrigger, ZoomWhenTrigger, BlockPort)
