// The places where the game offers rewarded videos.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(TriggerAdsType, None = -1, MainMenu, MainMenu1, MainMenu2, ShopGem = 10, ShopGold, ShopStamina, GachaNormal = 20,
     GachaPremium, GachaSkull, GachaSkullBundle, GachaRune, TowerPurify = 30, CampaignClear = 40, SurvivalSkip = 50)
