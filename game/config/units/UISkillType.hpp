// Tags that describe a skill to the player.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(UISkillType, none, stun, knock_up, knock_down, buff, debuff, physical, magic, burn, bleed, freeze, poison, air_only, air,
     ground, damage)
