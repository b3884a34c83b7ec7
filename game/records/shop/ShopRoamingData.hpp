// Record of purchases, and of the offers that run for the player.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/records/shop/DailyWeeklyBundleUserData.hpp"
#include "game/records/shop/MonthlyPackUserData.hpp"
#include "game/records/shop/RuneBundleUserData.hpp"

class ShopRoamingData : public RoamingData<ShopRoamingData> {
public:
    KEYED("03", std::vector<std::string>, productIdsPurchase);  // every purchase, in order
    KEYED("06", std::vector<std::shared_ptr<FeaturedPackUserData>>, featuredPacks);
    KEYED("07", std::vector<std::shared_ptr<FlashSaleUserData>>, flashSales);
    KEYED("08", std::vector<std::shared_ptr<BattlePassUserData>>, listBattlePass);
    KEYED("09", std::vector<std::shared_ptr<MonthlyPackUserData>>, monthlyPackUserDatas);  // also those that have run out
    KEYED("010", ::DailyWeeklyBundleUserData, dailyWeeklyBundleUserData);
    KEYED("011", RuneBundleUserData, runeBundle);
    KEYED("012", std::vector<std::shared_ptr<NonpayBundleUserData>>, nonpayUser);
    KEYED("013", std::vector<std::shared_ptr<ReforgeBundleUserData>>, reforgeUserDatas);

    BattlePassUserData& GetBattlePass(BattlePassType battlePassType);
    FeaturedPackUserData& GetFeaturedPack(ShopTabType groupType);
    FlashSaleUserData& GetFlashSale(int id);
    NonpayBundleUserData& GetNonpayUser(int id);
    ReforgeBundleUserData& GetReforgeBundle(int id);
    std::shared_ptr<MonthlyPackUserData> GetMonthlyPackActives(MonthlyPackType type) const;  // none when it has run out

    // What was paid for in the store; the caller grants it.
    void BuyFeaturedPack(ShopTabType groupType) { GetFeaturedPack(groupType).Buy(true); }
    void BuyFlashSale(const std::string& productId);
    void BuyNonpayUser(const std::string& productId);
    void BuyReforgeBundle(const std::string& productId);
    void BuyFlashSale(int id) { GetFlashSale(id).Buy(true); }
    void BuyNonpayUser(int id) { GetNonpayUser(id).Buy(true); }
    void BuyReforgeBundle(int id) { GetReforgeBundle(id).Buy(true); }
    void BuyMonthlyPack(MonthlyPackType type);  // to be saved by the caller
    bool IsPurchased(const std::string& productId) const;
    float GetEstTotalPurchase();  // dollars, by the prices of the shop table

    // ---- what runs
    bool CanShowFeatured();
    bool CanShowFeaturedPack(ShopTabType groupType);
    bool IsEndTimeFeatured(int index);  // the starter pack up to 0, else the expert pack
    bool IsEndTimeFeatured_1_2() { return IsEndTimeFeatured(0) && IsEndTimeFeatured(1); }  // both packs ran, and have run out
    ShopTabType GetShopGroupType();                                                        // with which the shop opens
    std::shared_ptr<FlashSaleUserData> GetFlashSaleCanShow();                              // the newest
    bool IsActiveNonpayUser() { return GetNonpayUser(0).isActive; }
    bool CanShowReforgeBundle() { return GetReforgeBundle(0).CanShow() || GetReforgeBundle(1).CanShow(); }
    void CheckAndActiveReforgeBundle();  // once the forge can use what they bring

    // ---- what waits for the player
    bool CanShowNoti();  // a video that pays
    bool CanShowNotiGemFree();
    bool CanShowNotiStaminaFree();
    bool CanShowNotiGoldFree();
    bool CanShowNotiMonthlyPack() const;
    bool CanClaimMonthlyPack() const;
    BaseItems GetRewardMonthlyPack() const;  // today's rewards of all packs that can claim them
    bool CanIgnoreAdsMainMenu() const { return bool(GetMonthlyPackActives(MonthlyPackType::Supper)); }

    void Repair() override;
    void RefreshData() override;
    void CheatNextDay();  // for tests

private:
    size_t purchasesCounted = 0;  // in the sum
    float totalPurchase = 0;
};
