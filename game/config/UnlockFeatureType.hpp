// Everything that progress in the campaign unlocks; FeatureTable says when.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(UnlockFeatureType, None = -1, Davadezu, Gacha, Tower_Mode, Endless_Dungeon_Gold_Easy, Endlees_Dungeon_Enhance_Stone_Easy,
     Endless_Dungeon_EXP_Easy, Survival_Mode, Endless_Dungeon_Gold_Normal, Endlees_Dungeon_Enhance_Stone_Normal,
     Endless_Dungeon_EXP_Normal, Arena_Mode, Rune, Raid_Boss, Reforge, Endless_Dungeon_Gold_Hard,
     Endlees_Dungeon_Enhance_Stone_Hard, Endless_Dungeon_EXP_Hard, Refining, Promote, RemoveAds)
