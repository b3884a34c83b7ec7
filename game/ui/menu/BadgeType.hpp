#pragma once
#include "engine/core/Enum.hpp"

// The reasons for a red dot; see UIBaseBadge.hpp.
ENUM(BadgeType, None = -1, DailyQuest, WeeklyQuest, BattlePassDailyQuest, BattlePassWeeklyQuest, BattlePassQuestReward,
     AchivementBattle = 10, AchivementHuner, AchivementEquipment, AchivementResource, DailyDungeonGold = 20,
     DailyDungeonEnhancementStone, DailyDungeonEquipment, DailyDungeonReforgingStone, DailyDungeonExpHero, ShopGem = 30, ShopKey,
     ShopFeatured, ShopBattleAccount, ShopMonthlyPack = 37, ShopDailyBundle, ShopWeeklyBundle, GachaNormal, GachaPremium,
     GachaSkull, GachaFlashSale, MenuAds = 50, MenuShop = 52, MenuGacha, MenuHero, MenuGear, MenuSkill, MenuQuest, MenuBlacksmith,
     MenuTower, Community, SurvivalSeasonalAchievement = 70, SurvivalSeasonalQuest, SurvivalShopAds, SurvivalRankingReward,
     ArenaSeasonalAchievement = 80, ArenaSeasonalQuest, ArenaShopAds, ArenaRankingReward, EventCheckIn = 90, EventEquipmentTraial,
     ShopGold = 100, EvetHero4Path = 110, EvetHero4PreOrder, ZediviSkin = 120, DavadezuSkin, LeonardSkin, ZizovuSkin, AasmundSkin,
     ZediviSkill = 130, DavadezuSkill, LeonardSkill, ZizovuSkill, AasmundSkill, EventNewComerLogin = 140, EventNewComerQuest,
     EventNewComerLevelUp, EventNewComerGacha, EventNewComerBundle, EventNewComerQuestDay0, EventNewComerQuestDay1,
     EventNewComerQuestDay2, EventNewComerQuestDay3, EventNewComerQuestDay4, EventNewComerQuestDay5, EventNewComerQuestDay6,
     ShopBattleCampaign1Normal = 1000, ShopBattleCampaign1Hard, ShopBattleCampaign1Nightmare, ShopBattleCampaign2Normal,
     ShopBattleCampaign2Hard, ShopBattleCampaign2Nightmare, ShopBattleCampaign3Normal, ShopBattleCampaign3Hard,
     ShopBattleCampaign3Nightmare, ShopBattleCampaign4Normal, ShopBattleCampaign4Hard, ShopBattleCampaign4Nightmare)
