#pragma once
#include "engine/core/Enum.hpp"

ENUM(ColliderType, Sphere)
