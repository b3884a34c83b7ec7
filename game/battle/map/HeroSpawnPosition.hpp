#pragma once
#include "engine/core/SceneObject.hpp"

// Marks where the hero starts on a map.
struct COMPONENT_BASE(HeroSpawnPosition, Component) {};
