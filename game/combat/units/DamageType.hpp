// Armor reduces physical damage, resistance magical damage, and nothing pure damage.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(DamageType, Physic, Magic, Pure)
