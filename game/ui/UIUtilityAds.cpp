/*
 * Gives rewards for watching a video, or at once while the player has days without ads. On each
 * path onFinish runs first; complete follows only where the reward is due, and goes through
 * Reward, which also records it in the save.
 */
#include "game/config/shop/ShopTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

int UIUtility::GetDayIgnoreAds() {
    BaseRoamingData& save = PlayerSave();
    // Removed ads take precedence; the monthly card is looked at only without them.
    if (save.AdsRoamingData().CanIgnoreAds()) return save.AdsRoamingData().GetDayRemoveAds();
    std::shared_ptr<MonthlyPackUserData> card = save.ShopRoamingData().GetMonthlyPackActives(MonthlyPackType::Supper);
    // A card with limit 30 on day 12 leaves 18. A result of 0 still counts as free of ads, since
    // CanIgnoreAds tests for >= 0.
    return card ? int(card->LocalData().timeLimitDayEnd) - card->GetDay() : -1;
}

static void Reward(const Action<>& complete) {
    complete();
    PlayerSave().AnalyticsRoamingData().ShowAds();
}

void UIUtility::ShowAdsReward(AdsPlacementType placement, Action<> complete, Action<> onFinish) {
    if (CanIgnoreAds()) {
        onFinish();
        return Reward(complete);
    }
    if (!AdsManager::Instance().IsRewardedAdReady()) {
        onFinish();
        return NotificationManager::Instance()->CantShowAds();
    }
    GameAnalytics::AdsImpression(AnalyticsConstants::reward_video, placement);
    // Stays empty if there is no loading panel. Otherwise it moves into the callback below, which
    // keeps it alive after this method returns.
    PanelLoading::Wait wait;  // blocks input while the video plays: leaving the screen would lose the reward
    if (PanelLoading::Instance()) wait = PanelLoading::Instance()->ShowMiniLoading(180);
    AdsManager::Instance().ShowRewardedAd({AdsManager::Instance(),
                                           [](AdsManager& ads, PanelLoading::Wait& wait, AdsPlacementType placement,
                                              Action<>& complete, Action<>& onFinish, AdsCallbackType result) {
                                               // Released before the callers' actions run, so that
                                               // they do not start under the block.
                                               wait.reset();
                                               onFinish();
                                               // Comes before the result is tested, so the next
                                               // video is requested after a failed or cancelled one
                                               // too.
                                               ads.LoadRewardAds();
                                               if (result != AdsCallbackType::Finished) return;
                                               GameAnalytics::AdsComplete(AnalyticsConstants::reward_video, placement);
                                               Reward(complete);
                                           },
                                           std::move(wait), placement, std::move(complete), std::move(onFinish)});
}
