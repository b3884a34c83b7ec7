#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/battle/MapBoundType.hpp"

// A wall of the map, or a zone that something happens in.
COMPONENT_BASE(MapBound, Component) { FIELD(MapBoundType, boundType); };
