/*
 * Decides whether a daily or weekly bundle can still be taken, and grants those that need no
 * payment. WatchVideo only shows the video and reports back through its callback, while GrantFree
 * counts and pays the bundle. GrantFree makes no check of its own, so CanTake has to be asked
 * first.
 */
#include "game/shop/pages/LimitedBundle.hpp"

#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/UIUtility.hpp"

static DailyWeeklyBundleUserData& BundleCounters() { return PlayerSave().ShopRoamingData().dailyWeeklyBundleUserData; }

// A video bundle uses counter 0 whatever its id, the same one that GrantFree raises.
bool LimitedBundle::CanTake() const { return BundleCounters().CanBuyBundle(row->isAds ? 0 : row->id, IsDaily()); }

int64_t LimitedBundle::TimeRemain() const {
    return IsDaily() ? GameSetup::Time().TimeRemainOfDaySeconds() : GameSetup::Time().TimeRemainEndOfWeekSeconds();
}

void LimitedBundle::WatchVideo(Action<> onWatched) const {
    // Choices among the rewards are checked before the video starts, not after it has been
    // watched.
    if (!row->isAds || !CanTake() || !DataUtility::CheckCanClaimItemSelect(row->itemRewards, ChoiceSource())) return;
    UIUtility::ShowAdsReward(IsDaily() ? AdsPlacementType::ShopDailyBundle : AdsPlacementType::ShopWeeklyBundle,
                             std::move(onWatched));
}

void LimitedBundle::GrantFree() const {
    BundleCounters().BuyBundle(0, IsDaily());
    DataUtility::AddData(DataUtility::CheckAndConvertItemSelect(row->itemRewards, ChoiceSource()),
                         IsDaily() ? "daily_bundle_free" : "weekly_bundle_free", true, true);
}
