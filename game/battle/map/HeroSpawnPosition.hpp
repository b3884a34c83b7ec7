#pragma once
#include "engine/core/SceneObject.hpp"

// Where the hero of a map begins.
struct COMPONENT_BASE(HeroSpawnPosition, Component) {};
