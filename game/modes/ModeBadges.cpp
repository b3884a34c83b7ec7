// The red dots of the dungeons, the tower and the seasonal shops.
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

// Whether the dungeon can be entered. First unlocks new difficulties, since the player may have won stages since the dungeons
// were last opened.
static bool IsDungeonWaiting(DailyDungeonType kind) {
    DailyDungeonUserData& dungeon = PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(kind);
    dungeon.CheckActiveLevel(PlayerSave().CampaignRoamingData().GetStageUnlock());
    return dungeon.CanShowNoti();
}
BADGE_RULES(DailyDungeonGold, DailyDungeonExpHero, IsDungeonWaiting(DailyDungeonType(index)));
BADGE_RULE(MenuTower,
           PlayerSave().CurrencyRoammingData().GetQuantityCurrency(ItemType::TowerKey) >= 1 &&
               BaseData::Instance().FeatureData().FeatureRequireTowerMode.CheckPassCondition(false));
BADGE_RULE(SurvivalShopAds, PlayerSave().EventOnlineRoamingData().survivalUserData.CanShowAdsShop());
BADGE_RULE(ArenaShopAds, PlayerSave().EventOnlineRoamingData().arenaUserData.CanShowAdsShop());
BADGE_QUESTION(SurvivalRankingReward, [](Action<bool> answer) { SurvivalService::Instance().CheckClaimReward(answer); });
BADGE_QUESTION(ArenaRankingReward, [](Action<bool> answer) { ArenaService::Instance().CheckClaimReward(answer); });
