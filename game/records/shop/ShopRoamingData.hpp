// The player's purchases and active offers.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/records/shop/DailyWeeklyBundleUserData.hpp"
#include "game/records/shop/MonthlyPackUserData.hpp"
#include "game/records/shop/RuneBundleUserData.hpp"

class ShopRoamingData : public RoamingData<ShopRoamingData> {
public:
    KEYED("03", std::vector<std::string>, productIdsPurchase);  // store ids of all purchases, in their order
    KEYED("06", std::vector<std::shared_ptr<FeaturedPackUserData>>, featuredPacks);
    KEYED("07", std::vector<std::shared_ptr<FlashSaleUserData>>, flashSales);
    KEYED("08", std::vector<std::shared_ptr<BattlePassUserData>>, listBattlePass);
    KEYED("09", std::vector<std::shared_ptr<MonthlyPackUserData>>, monthlyPackUserDatas);  // includes expired ones
    KEYED("010", ::DailyWeeklyBundleUserData, dailyWeeklyBundleUserData);
    KEYED("011", RuneBundleUserData, runeBundle);
    KEYED("012", std::vector<std::shared_ptr<NonpayBundleUserData>>, nonpayUser);  // for players who have never paid
    KEYED("013", std::vector<std::shared_ptr<ReforgeBundleUserData>>, reforgeUserDatas);

    BattlePassUserData& GetBattlePass(BattlePassType battlePassType);
    FeaturedPackUserData& GetFeaturedPack(ShopTabType groupType);
    FlashSaleUserData& GetFlashSale(int id);
    NonpayBundleUserData& GetNonpayUser(int id);
    ReforgeBundleUserData& GetReforgeBundle(int id);
    std::shared_ptr<MonthlyPackUserData> GetMonthlyPackActives(MonthlyPackType type) const;  // null if no such card is valid

    // Records a purchase made in the store; the caller grants the items.
    void BuyFeaturedPack(ShopTabType groupType) { GetFeaturedPack(groupType).Buy(true); }
    void BuyFlashSale(const std::string& productId);
    void BuyNonpayUser(const std::string& productId);
    void BuyReforgeBundle(const std::string& productId);
    void BuyFlashSale(int id) { GetFlashSale(id).Buy(true); }
    void BuyNonpayUser(int id) { GetNonpayUser(id).Buy(true); }
    void BuyReforgeBundle(int id) { GetReforgeBundle(id).Buy(true); }
    void BuyMonthlyPack(MonthlyPackType type);  // does not save
    bool IsPurchased(const std::string& productId) const;
    float GetEstTotalPurchase();  // estimated sum of all purchases in dollars, by the shop table's prices

    // ---- active offers
    bool CanShowFeatured();
    bool CanShowFeaturedPack(ShopTabType groupType);
    bool IsEndTimeFeatured(int index);  // whether the starter pack (0) or the expert pack (1) was offered, and is over
    // Whether the starter pack and the expert pack were both offered, and are over.
    bool IsEndTimeFeatured_1_2() { return IsEndTimeFeatured(0) && IsEndTimeFeatured(1); }
    ShopTabType GetShopGroupType();                            // the page that the shop opens first
    std::shared_ptr<FlashSaleUserData> GetFlashSaleCanShow();  // the newest running flash sale
    bool IsActiveNonpayUser() { return GetNonpayUser(0).isActive; }
    bool CanShowNonpayUser() { return GetNonpayUser(0).CanShow() || GetNonpayUser(1).CanShow(); }
    bool CanShowReforgeBundle() { return GetReforgeBundle(0).CanShow() || GetReforgeBundle(1).CanShow(); }
    void CheckAndActiveReforgeBundle();  // starts the reforge bundles if reforging is unlocked

    // ---- notifications
    bool CanShowNoti();  // whether the shop has a rewarded video to offer
    bool CanShowNotiGemFree();
    bool CanShowNotiStaminaFree();
    bool CanShowNotiGoldFree();
    bool CanShowNotiMonthlyPack() const;
    bool CanClaimMonthlyPack() const;
    BaseItems GetRewardMonthlyPack() const;  // today's rewards of all cards that can be claimed
    bool CanIgnoreAdsMainMenu() const { return bool(GetMonthlyPackActives(MonthlyPackType::Supper)); }

    void Repair() override;
    void RefreshData() override;
    void CheatNextDay();  // takes a day off the remaining times, for tests

private:
    size_t purchasesCounted = 0;  // number of purchases that totalPurchase includes
    float totalPurchase = 0;
};
