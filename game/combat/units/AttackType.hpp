// The sources of hits. Passives, effects and quests only react to some of them.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AttackType, Melee, Range, ComboNormal, ComboAir, Bonus, Skill_0 = 6, Skill_1, Skill_2, Skill_3, Skill_4, Skill_5, Burn,
     Healing, Skill_Set_Equipment_Darirav, Skill_Set_Equipment_Dragon_Slayer, Skill_6 = 18, Skill_7)
