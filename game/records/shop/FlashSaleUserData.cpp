#include "game/records/shop/FlashSaleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static void SaveOffers() { BaseRoamingData::Instance()->ShopRoamingData().SaveData(false, false); }

using Offer = std::shared_ptr<FlashSaleData>;
Offer FlashSaleUserData::GetLocalData() const { return ShopTable::Find(BaseData::Instance().ShopData().flashSales, id); }
Offer FlashSaleRuneUserData::GetLocalData() const { return ShopTable::Find(BaseData::Instance().ShopData().flashSaleRunes, id); }
Offer NonpayBundleUserData::GetLocalData() const { return ShopTable::Find(BaseData::Instance().ShopData().nonpayUser, id); }
Offer ReforgeBundleUserData::GetLocalData() const {
    return ShopTable::Find(BaseData::Instance().ShopData().flashSaleReforge, id);
}
Offer Hero4BundleUserData::GetLocalData() const { return ShopTable::Find(BaseData::Instance().ShopData().hero4Bunder, id); }
Offer PreOrderHero4UserData::GetLocalData() const { return ShopTable::Find(BaseData::Instance().ShopData().preOrderHero4, id); }
Offer FeaturedPackUserData::GetLocalData() const { return BaseData::Instance().ShopData().GetFeaturedData(ShopTabType(id)); }

int64_t FlashSaleUserData::GetTimeColdown() const {
    Offer offer = GetLocalData();
    return offer ? offer->time + timeStart - GameSetup::Time().NowInSeconds() : 0;
}
void FlashSaleUserData::SetActiveFeatured() {
    isActive = true;
    if (timeStart > 0) return;
    timeStart = GameSetup::Time().NowInSeconds();
    SaveOffers();
}
void FlashSaleUserData::Buy(bool canSave) {
    isBuy = true;
    if (canSave) SaveOffers();
}
void FlashSaleUserData::CheatNextDay() { timeStart -= int64_t(GameSetup::Time().TimeSecondsInDay()); }
