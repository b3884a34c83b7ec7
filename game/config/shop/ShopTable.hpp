// Everything the shop sells: currency packs, bundles, passes and heroes, with the store products that pay for them.
#pragma once
#include "game/config/shop/BattlePassData.hpp"
#include "game/config/shop/IAPSettings.hpp"
#include "game/config/shop/LimitType.hpp"
#include "game/config/shop/MonthlyPackType.hpp"
#include "game/config/shop/ShopTabType.hpp"

enum class UnitType : int;

class ShopFeaturedData : public FlashSaleData {
public:
    FIELD(ShopTabType, groupType);

    void ParseData(const CSVRow& row);
};

// An offer with a purchase limit per day or week.
class EventRateUpData : public IShop {
public:
    FIELD(int, profit);  // how many percent more it gives than a normal offer
    FIELD(int, limit);
    FIELD(LimitType, limitType);

    std::string GetLimit(int bought) const;  // how many the player can still buy
    std::string GetProfit() const;

    void ParseData(const CSVRow& row);
};

// A monthly pack: rewards on purchase, and more on each day.
class MonthlyPackData : public FlashSaleData {
public:
    FIELD(MonthlyPackType, type);
    FIELD(BaseItems, rewardDaily);
    FIELD(float, timeLimitDayEnd);  // the last day with rewards, counted from 0

    void ParseData(const CSVRow& row);
    void AddRewardData(const CSVRow& row);
};

class ShopTable {
public:
    FIELD(IAPSettings, productCatalogue);
    FIELD(Offers<IShop>, gems);
    FIELD(Offers<IShop>, golds);
    FIELD(Offers<IShop>, energys);
    FIELD(Offers<IShop>, newbies);  // packs for new players; empty, since no sheet defines any
    FIELD(std::vector<std::shared_ptr<BattlePassData>>, listBattlePass);
    FIELD(Offers<MonthlyPackData>, monthlyPacks);
    FIELD(Offers<ShopFeaturedData>, featuredDatas);
    FIELD(Offers<FlashSaleData>, flashSales);
    FIELD(Offers<EventRateUpData>, eventRateUps);  // tickets for an event's summons
    FIELD(Offers<FlashSaleData>, leonardBundles);
    FIELD(Offers<IShop>, heros);                   // offers of heroes; the hero is the first reward
    FIELD(Offers<EventRateUpData>, dailyBundles);  // offer 0 costs a video; offer n is the store product "Daily Bundle n"
    FIELD(Offers<EventRateUpData>, weeklyBundles);
    FIELD(Offers<FlashSaleData>, flashSaleRunes);
    FIELD(Offers<IShop>, skins);  // offers of skins; the skin is the first reward
    FIELD(Offers<FlashSaleData>, flashSaleReforge);
    FIELD(Offers<FlashSaleData>, preOrderHero4);
    FIELD(Offers<FlashSaleData>, hero4Bunder);
    FIELD(std::shared_ptr<IShop>, adsIgnore);   // the offer that removes ads
    FIELD(Offers<IShop>, listQuestBattlePass);  // the season passes
    FIELD(Offers<FlashSaleData>, nonpayUser);   // offers for players who have never paid

    Offers<IShop> GetOffers() const;  // all offers that cost money

    // Finds an offer by position, or by its store id. Null if there is none.
    template <class Offer> static std::shared_ptr<Offer> Find(const Offers<Offer>& offers, int place) {
        return place >= 0 && place < int(offers.size()) ? offers[size_t(place)] : nullptr;
    }
    template <class Offer> static std::shared_ptr<Offer> Find(const Offers<Offer>& offers, const std::string& productId) {
        for (const auto& offer : offers)
            if (offer->ProductID() == productId) return offer;
        return nullptr;
    }
    template <class Key> auto GetFlashSaleData(const Key& key) const { return Find(flashSales, key); }
    template <class Key> auto GetFlashSaleRuneData(const Key& key) const { return Find(flashSaleRunes, key); }
    template <class Key> auto GetFlashSaleReforgeData(const Key& key) const { return Find(flashSaleReforge, key); }
    template <class Key> auto GetNonpayUserData(const Key& key) const { return Find(nonpayUser, key); }
    template <class Key> auto GetPreOrderHero4(const Key& key) const { return Find(preOrderHero4, key); }
    template <class Key> auto GetHero4Bundle(const Key& key) const { return Find(hero4Bunder, key); }
    template <class Key> auto GetLeonardBundleData(const Key& key) const { return Find(leonardBundles, key); }
    template <class Key> auto GetEventRateUp(const Key& key) const { return Find(eventRateUps, key); }
    template <class Key> auto GetQuestBattlePass(const Key& key) const { return Find(listQuestBattlePass, key); }
    std::shared_ptr<IShop> GetSkinData(const std::string& productId) const { return Find(skins, productId); }
    std::shared_ptr<IShop> GetGem(const IAPProduct& product) const { return Find(gems, product.id); }
    // The next three functions clamp an index outside the list.
    std::shared_ptr<IShop> GetGem(int index) const { return FindNearest(gems, index); }
    std::shared_ptr<IShop> GetEnergy(int index) const { return FindNearest(energys, index); }
    std::shared_ptr<IShop> GetNewbies(int index) const { return FindNearest(newbies, index); }
    std::shared_ptr<ShopFeaturedData> GetFeaturedData(ShopTabType groupType) const;
    std::shared_ptr<IShop> GetHeroData(UnitType unitType) const;
    std::shared_ptr<IShop> GetSkinData(int skinId) const;
    BattlePassData& GetBattlePassData(BattlePassType battlePassType);
    MonthlyPackData& GetMonthlyPackData(MonthlyPackType monthlyPackType);

    // The highest `profit` among the offers of a group, in percent. The group's button in the main menu shows it.
    int GetMaxProfitLeonardBundle() const { return GetMaxProfit(leonardBundles); }
    int GetMaxProfitRuneBundle() const { return GetMaxProfit(flashSaleRunes); }
    int GetMaxProfitNonpayUser() const { return GetMaxProfit(nonpayUser); }
    int GetMaxProfitReforgeBundle() const { return GetMaxProfit(flashSaleReforge); }

    void RefreshData();

    void ParseIAPData(const CSVRows& rows) { productCatalogue.ParseData(rows); }
    void ParseGemData(const CSVRows& rows);
    void ParseGoldData(const CSVRows& rows);
    void ParseEnergyData(const CSVRows& rows);
    void ParseBattlePassData(const CSVRows& offers, const CSVRows& steps);
    void ParseMonthlyPackData(const CSVRows& rows);
    void ParseDataIgnoreAds(const CSVRows& rows);  // reads a single row
    // Rows with the same id form one offer; each adds a reward.
    template <auto list> void ParseData(const CSVRows& rows);

private:
    static int GetMaxProfit(const Offers<FlashSaleData>& offers);
    static std::shared_ptr<IShop> FindNearest(const Offers<IShop>& offers, int index) {
        return Find(offers, std::min(std::max(index, 0), int(offers.size()) - 1));
    }
};
