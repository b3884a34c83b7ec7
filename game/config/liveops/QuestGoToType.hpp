// The screens that a quest's "Go" button can open.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(QuestGoToType, None, CampaingCurrent, CampaignNormal, CampaignHard, CampaignNightmare, UpgradeHero = 10, UpgradeSkill,
     Tower = 20, Enhance = 30, Reforge, Promote, Refining, Gacha = 40, GachaNormal, GachaPremium, ShopGold = 50,
     DailyDungeon = 60, Survival = 70, Arena = 80, ArenaOptionSelect, DailyLogin = 90, NewComerLogin = 100)
