// The red dots of the shop, the passes, the gacha and videos. Owned tickets show no dot, so GachaNormal, GachaPremium,
// GachaSkull and MenuGacha have no rule.
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

static ShopRoamingData& ShopForBadges() { return PlayerSave().ShopRoamingData(); }

BADGE_RULE(MenuShop, ShopForBadges().CanShowNoti());
BADGE_RULE(ShopGem, ShopForBadges().CanShowNotiGemFree());
BADGE_RULE(ShopKey, ShopForBadges().CanShowNotiStaminaFree());
BADGE_RULE(ShopGold, ShopForBadges().CanShowNotiGoldFree());
BADGE_RULE(ShopMonthlyPack, ShopForBadges().CanShowNotiMonthlyPack());
BADGE_RULE(ShopDailyBundle, ShopForBadges().dailyWeeklyBundleUserData.CanBuyBundle(0, true));
BADGE_RULE(ShopWeeklyBundle, ShopForBadges().dailyWeeklyBundleUserData.CanBuyBundle(0, false));

BADGE_RULE(ShopBattleAccount, ShopForBadges().GetBattlePass(BattlePassType::Account).CanShowNoti());
BADGE_RULE(BattlePassQuestReward, ShopForBadges().GetBattlePass(BattlePassType::Quests).CanShowNoti());
BADGE_RULE(EvetHero4Path, ShopForBadges().GetBattlePass(BattlePassType::Hero4).CanShowNoti());
// Four campaign passes with three levels each, one for each difficulty.
BADGE_RULES(ShopBattleCampaign1Normal, ShopBattleCampaign4Nightmare,
            ShopForBadges().GetBattlePass(BattlePassType(int(BattlePassType::Campaign1) + index / 3)).CanShowNoti(index % 3));

BADGE_RULE(GachaFlashSale,
           PlayerSave().EventOnlineRoamingData().CanShowNotiGachaEvent() &&
               DataUtility::IsUnlockFeature(UnlockFeatureType::Gacha, false));
BADGE_RULE(MenuAds, PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::MainMenu).CanShowAds());
