#pragma once
#include "engine/core/Enum.hpp"

// The places in the game where an ad can be watched.
ENUM(AdsPlacementType, None = -1, Default, MainMenu0, NormalTicket, PremiumTicket, CampaignRevive, ShopGem, MainMenu1, MainMenu2,
     SkullTicket, RuneTicket, DailyDungeonGold, DailyDungeonEnhancementStone, DailyDungeonEquipment, DailyDungeonReforgingStone,
     DailyDungeonExpHero, SurvivalShop = 20, SurvivalStamina, ArenaShop = 30, ArenaStamina, ShopDailyBundle = 40,
     ShopWeeklyBundle, ShopCoin, ShopStamina, GachaNormal = 50, GachaPremium, GachaSkull, GachaRune, GachaSkullBundle,
     TowerPurify, CampaignClear, SurvivalSkip)
