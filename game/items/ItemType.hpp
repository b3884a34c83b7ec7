#pragma once
#include "engine/core/Enum.hpp"

ENUM(ItemType, None = -1, Gem, Coin, RandomRune, Hero, Pet, Rune, Stat, Equipment, Skin, EquipSlot, WeaponKey, EquipmentKey,
     Stamina = 13, EquipmentPiece, Exp, SubStat, EnhancementStones, ReforgingStone, MagicDust, AwakeningStone, EnhancementCrystal,
     Ticket, RandomEquipment, QuestPoint, DemonSeed, TowerKey, RuneSelection, GloryBadge, SurvivalStamina, QuestBattlePassPoint,
     ArenaCoin, ArenaStamina, RandomEquipmentType, ExpHero, EquipmentsSelectionNotWeapon, WeaponSelection, ExpHeroSelect,
     WeaponUltimateProSelection, EquipmentUltimateProSelection, NewComerPoint, BossRaidKey, RemoveAds, UnlockTest = 1000,
     UnlockLog, UnlockOperator, UnlockAll, UnlockHideUI, AddSyncTime)
