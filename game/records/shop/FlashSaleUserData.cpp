#include "game/records/shop/FlashSaleUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static void Save() { BaseRoamingData::Instance()->ShopRoamingData().SaveData(false, false); }
static ShopTable& Shop() { return BaseData::Instance().ShopData(); }

using Offer = std::shared_ptr<FlashSaleData>;
Offer FlashSaleUserData::GetLocalData() const { return ShopTable::Find(Shop().flashSales, id); }
Offer FlashSaleRuneUserData::GetLocalData() const { return ShopTable::Find(Shop().flashSaleRunes, id); }
Offer NonpayBundleUserData::GetLocalData() const { return ShopTable::Find(Shop().nonpayUser, id); }
Offer ReforgeBundleUserData::GetLocalData() const { return ShopTable::Find(Shop().flashSaleReforge, id); }
Offer Hero4BundleUserData::GetLocalData() const { return ShopTable::Find(Shop().hero4Bunder, id); }
Offer PreOrderHero4UserData::GetLocalData() const { return ShopTable::Find(Shop().preOrderHero4, id); }
Offer FeaturedPackUserData::GetLocalData() const { return Shop().GetFeaturedData(ShopTabType(id)); }

int64_t FlashSaleUserData::GetTimeColdown() const {
    Offer offer = GetLocalData();
    return offer ? offer->time + timeStart - GameSetup::Time().NowInSeconds() : 0;
}
void FlashSaleUserData::SetActiveFeatured() {
    isActive = true;
    if (timeStart > 0) return;
    timeStart = GameSetup::Time().NowInSeconds();
    Save();
}
void FlashSaleUserData::Buy(bool canSave) {
    isBuy = true;
    if (canSave) Save();
}
void FlashSaleUserData::CheatNextDay() { timeStart -= int64_t(GameSetup::Time().TimeSecondsInDay()); }
