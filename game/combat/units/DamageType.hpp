#pragma once
#include "engine/core/Enum.hpp"

ENUM(DamageType, Physic, Magic, Pure)
