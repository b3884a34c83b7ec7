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
    if (save.AdsRoamingData().CanIgnoreAds()) return save.AdsRoamingData().GetDayRemoveAds();
    std::shared_ptr<MonthlyPackUserData> card = save.ShopRoamingData().GetMonthlyPackActives(MonthlyPackType::Supper);
    return card ? int(card->LocalData().timeLimitDayEnd) - card->GetDay() : -1;
}

// Blocks input while the video plays: leaving the screen would lose the reward.
static void SetCovered(bool isCovered) {
    constexpr float longest = 180;
    Ref<PanelLoading> loading = PanelLoading::Instance();
    if (loading && isCovered) loading->ShowMiniLoading(longest);
    else if (loading) loading->HideLoading();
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
    SetCovered(true);
    AdsManager::Instance().ShowRewardedAd(
        {AdsManager::Instance(),
         [](AdsManager& ads, AdsPlacementType placement, Action<>& complete, Action<>& onFinish, AdsCallbackType result) {
             SetCovered(false);
             onFinish();
             ads.LoadRewardAds();
             if (result != AdsCallbackType::Finished) return;
             GameAnalytics::AdsComplete(AnalyticsConstants::reward_video, placement);
             Reward(complete);
         },
         placement, std::move(complete), std::move(onFinish)});
}
