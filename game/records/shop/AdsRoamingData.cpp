/*
 * Counts the rewarded videos of each placement, pays their rewards, and keeps the time until which
 * ads are removed. A watched video goes through ShowAds, which raises the count, picks the reward
 * by that count and queues the one record that holds all placements. RefreshData fills a new save
 * with placements and restarts each count when its own reset time has passed.
 */
#include "game/records/shop/AdsRoamingData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"

GRANTS_ITEMS(RemoveAds, [](const BaseItem&, const std::string&) {
    AdsRoamingData& record = PlayerSave().AdsRoamingData();
    record.SetRemoveAds();
    return DataUtility::Granted{&record};
});

// ---- one placement

std::shared_ptr<AdsData> AdsUserData::LocalData() const { return BaseData::Instance().AdsData().GetAdsData(adsType); }
int AdsUserData::GetNumberCanShowAds() const {
    auto place = LocalData();
    // With a limit of 5 and 3 videos watched, 2 are left. The result is negative if the limit
    // drops below the count, so compare it with zero as CanShowAds does.
    return place ? place->numberLimitPerDay - numberAds : 0;
}

void AdsUserData::ShowAds() {
    numberAds++;
    auto place = LocalData();
    BaseItems first = place ? place->GetReward(0) : BaseItems();
    // If there is no reward for the first video, there is none for the others either.
    bool isPaying = !first.empty() && first[0]->quantity > 0;
    // The count already includes this video, so the third one takes the reward with index 2.
    BaseItems rewards = isPaying ? place->GetReward(numberAds - 1) : BaseItems();
    if (!rewards.empty()) DataUtility::AddData(rewards, GetAnalytic(), true, true);
    // Queued even without a reward, because the count has changed.
    PlayerSave().AdsRoamingData().SaveData(false, false);
}

std::string AdsUserData::GetAnalytic() const {
    switch (adsType) {
        case TriggerAdsType::MainMenu: return "show_ads";
        case TriggerAdsType::ShopGem: return "ads_shop_gem";
        case TriggerAdsType::ShopStamina: return "ads_shop_stamina";
        default: return LowerNameOf(adsType);
    }
}

void AdsUserData::RefreshData() {
    if (!ResetTime::BeginDay(timeAds)) return;
    numberAds = 0;
}

// ---- the record

AdsUserData& AdsRoamingData::GetOrCreateAdsType(TriggerAdsType adsType) {
    return GetOrCreate(ads, &AdsUserData::adsType, adsType);
}

void AdsRoamingData::SetRemoveAds() {
    isActiveIgnoreAds = true;
    // The remote value takes precedence over the one from the game's constants, which is passed as
    // the fallback.
    int days = GameRemoteConfig::Instance().GetValue("number_day_remote_ads", ConfigConstants::Instance().NumberDayRemoveAds);
    // The 64-bit factor keeps the product from overflowing int, which would happen above 24855
    // days.
    timeIgnoreAds = GameSetup::Time().NowInSeconds() + days * int64_t(86400);
    SaveData(false, true);  // written even during a battle, since the player has paid for it
}
// The flag alone is not enough, since it stays set after the time has run out.
bool AdsRoamingData::CanIgnoreAds() const { return isActiveIgnoreAds && GameSetup::Time().NowInSeconds() < timeIgnoreAds; }
// Rounds down to whole days: 36 hours left give 1, and the last 24 hours give 0 although ads are
// still removed.
int AdsRoamingData::GetDayRemoveAds() const { return int((timeIgnoreAds - GameSetup::Time().NowInSeconds()) / 86400); }

void AdsRoamingData::RefreshData() {
    // Creates a place for each type in a new save; their counts then go through the same refresh
    // as the others.
    if (ads.empty())
        for (TriggerAdsType place : DataUtility::EnumToList<TriggerAdsType>()) GetOrCreateAdsType(place);
    for (const auto& place : ads) place->RefreshData();
}
