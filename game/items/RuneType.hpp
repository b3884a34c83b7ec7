// Kinds of runes, by the stat that they raise.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(RuneType, Attack, Heath, Armor, MagicResistance, CriticalDamage, ArrmorPenetration, MagicRessitancePenetration, Blind, Burn,
     OpenWounded)
