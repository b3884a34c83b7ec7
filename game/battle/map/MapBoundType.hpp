#pragma once
#include "engine/core/Enum.hpp"

ENUM(MapBoundType, Pivod, HideWhenClear, TriggerCollider, ShowWhenClear, ShowWhenTrigger, ZoomWhenTrigger, BlockPort)
