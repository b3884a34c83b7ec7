#pragma once
#include "engine/core/SceneObject.hpp"

// A brain: it gives its unit orders while it may.
COMPONENT_BASE(IUnitAI, Component) { bool canAI = false; };
