// Armor reduces physical damage, resistance reduces magical damage, and nothing reduces pure damage.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DamageType, Physic, Magic, Pure)
