#pragma once
#include <algorithm>

#include "game/items/BaseItem.hpp"

struct IAPProduct;

// An offer: sold for money, for items, or for watching a video.
class IShop {
public:
    FIELD(int, id);                     // position in its list
    FIELD(std::string, productNameId);  // name in the store's catalogue; empty if the offer costs no money
    FIELD(BaseItems, itemSpents);       // price in the game's own currencies
    FIELD(BaseItems, itemRewards);
    FIELD(BaseItems, itemRewardFirstExtras);  // bonus on the first purchase that the player ever makes
    FIELD(BaseItems, itemRewardAfterExtras);  // bonus on every later purchase
    FIELD(std::string, titleKey);             // in the tab "shop", or with another tab: "battle_pass/campaign_1_hard"
    FIELD(std::string, decriptionKey);
    FIELD(std::string, icon);
    FIELD(bool, isAds);        // whether the offer costs a video
    FIELD(float, priceValue);  // price in dollars; the store knows the local price

    const std::string& ProductID() const;  // the store's id; empty if the offer costs no money
    const IAPProduct* GetProduct() const;
    std::string GetTextIAP() const;  // the price as text
    std::string Title() const;
    std::string Decription() const;
    const Sprite* GetIcon() const;
    bool IsFirtExtra() const;      // whether the player would get a first-purchase bonus
    std::string GetExtra() const;  // the bonus as text, such as " +50"
    int GetQuantityReward(ItemType itemType, int id) const;
    bool CanBuyAndShowNotiIAP(const std::string& source) const;  // if the player cannot buy it, a notice tells why

    void ParseData(const CSVRow& row);
    void ParseData(const CSVRow& row, ItemType itemReward, ItemType itemSpent);  // sells itemReward for itemSpent
    void AddRewardData(const CSVRow& row);

private:
    mutable std::string productIdCache;
};

// Saves refer to an offer by its position in these lists, so add new offers at the end.
template <class Offer> using Offers = std::vector<std::shared_ptr<Offer>>;

// Rows with the same id form one offer: the first row has its fields, and each row adds a reward.
template <class Offer> Offers<Offer> ParseOffers(const CSVRows& rows) {
    Offers<Offer> offers;
    for (const CSVRow& row : rows) {
        auto offer = std::ranges::find(offers, ParseDataToInt(row, "id"), &Offer::id);
        if (offer != offers.end()) (*offer)->AddRewardData(row);
        else offers.emplace_back(std::make_shared<Offer>())->ParseData(row);
    }
    return offers;
}
