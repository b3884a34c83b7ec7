/*
 * Follows a timed offer from its start to its purchase or end. The overrides of GetLocalData
 * differ only in the shop list where they look up the id, so the shared methods work for each kind
 * of offer. The time left is worked out on each call from the saved start and the offer's
 * duration.
 */
#include "game/records/shop/FlashSaleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/ItemUse.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static void SaveOffers() { PlayerSave().ShopRoamingData().SaveData(false, false); }

using Offer = std::shared_ptr<FlashSaleData>;
Offer FlashSaleUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetFlashSaleData(id); }
Offer FlashSaleRuneUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetFlashSaleRuneData(id); }
Offer NonpayBundleUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetNonpayUserData(id); }
Offer ReforgeBundleUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetFlashSaleReforgeData(id); }
Offer Hero4BundleUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetHero4Bundle(id); }
Offer PreOrderHero4UserData::GetLocalData() const { return BaseData::Instance().ShopData().GetPreOrderHero4(id); }
Offer FeaturedPackUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetFeaturedData(ShopTabType(id)); }

int64_t FlashSaleUserData::GetTimeColdown() const {
    Offer offer = GetLocalData();
    // An offer of 3600 seconds started at 1000 has 2600 left at 2000. An offer missing from the
    // shop has 0 left, so it counts as ended.
    return offer ? offer->time + timeStart - GameSetup::Time().NowInSeconds() : 0;
}
bool FlashSaleUserData::CanShow() const {
    // The time check must come before GetLocalData is dereferenced: more than 0 seconds left
    // proves that it is not null.
    return isActive && !isBuy && GetTimeColdown() > 0 && ItemUse::Brings(GetLocalData()->itemRewards);
}
void FlashSaleUserData::SetActiveFeatured() {
    isActive = true;
    // Keeps the first start time, so that repeated calls do not extend the offer.
    if (timeStart > 0) return;
    timeStart = GameSetup::Time().NowInSeconds();
    SaveOffers();
}
void FlashSaleUserData::Buy(bool canSave) {
    isBuy = true;
    if (canSave) SaveOffers();
}
void FlashSaleUserData::CheatNextDay() { timeStart -= int64_t(GameSetup::Time().TimeSecondsInDay()); }
