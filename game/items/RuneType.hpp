#pragma once
#include "engine/core/Enum.hpp"

ENUM(RuneType, Attack, Heath, Armor, MagicResistance, CriticalDamage, ArrmorPenetration, MagicRessitancePenetration, Blind, Burn,
     OpenWounded)
