// Shapes of trigger areas in templates.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ColliderType, Sphere)
