#pragma once
#include <algorithm>

#include "game/items/BaseItem.hpp"

struct IAPProduct;

// Something that is sold: for money, for gems, or for watching a video.
class IShop {
public:
    FIELD(int, id);                     // its place in its list
    FIELD(std::string, productNameId);  // in the store's catalogue; empty for what costs no money
    FIELD(BaseItems, itemSpents);       // the price in the game's own currencies
    FIELD(BaseItems, itemRewards);
    FIELD(BaseItems, itemRewardFirstExtras);  // on top, when it is the player's first purchase of all
    FIELD(BaseItems, itemRewardAfterExtras);  // on top of every later one
    FIELD(std::string, titleKey);
    FIELD(std::string, decriptionKey);
    FIELD(std::string, icon);
    FIELD(bool, isAds);
    FIELD(float, priceValue);  // in dollars; the store knows the player's price

    const std::string& ProductID() const;  // of the store; empty for what costs no money
    const IAPProduct* GetProduct() const;
    std::string GetTextIAP() const;  // the price
    std::string Title() const;
    std::string Decription() const;
    const Sprite* GetIcon() const;
    bool IsFirtExtra() const;      // there is one, and the player would get it
    std::string GetExtra() const;  // " +50"
    int GetQuantityReward(ItemType itemType, int id) const;
    bool CanBuyAndShowNotiIAP(const std::string& source) const;  // tells the player why not

    void ParseData(const CSVRow& row);
    void ParseData(const CSVRow& row, ItemType itemReward, ItemType itemSpent);  // an amount of a currency
    void AddRewardData(const CSVRow& row);                                       // one more reward

private:
    mutable std::string productIdCache;
};

// Rows of players' records are the places of offers in these lists: new ones are added at the end.
template <class Offer> using Offers = std::vector<std::shared_ptr<Offer>>;

// Rows with the same id are one offer: the first gives its fields, and each adds its reward.
template <class Offer> Offers<Offer> ParseOffers(const CSVRows& rows) {
    Offers<Offer> offers;
    for (const CSVRow& row : rows) {
        auto offer = std::ranges::find(offers, ParseDataToInt(row, "id"), &Offer::id);
        if (offer != offers.end()) (*offer)->AddRewardData(row);
        else offers.emplace_back(std::make_shared<Offer>())->ParseData(row);
    }
    return offers;
}
