#pragma once
#include "engine/core/Enum.hpp"

// The kinds of walls and zones around a fight. Pivod: a permanent wall. TriggerCollider: a zone that starts the fight.
// BlockPort: a gate that is closed during the fight. ZoomWhenTrigger: zooms the camera when the fight starts. The others are
// walls that appear or disappear when the fight starts (Trigger) or ends (Clear).
ENUM(MapBoundType, Pivod, HideWhenClear, TriggerCollider, ShowWhenClear, ShowWhenTrigger, ZoomWhenTrigger, BlockPort)
