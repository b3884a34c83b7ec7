/*
 * Reads an offer from its row, and answers what a shop shows about it: title, picture, price and
 * bonus. The product name leads to the store's id, and the id to the price text, for which
 * priceValue is passed along. One ParseData takes the kind of reward from the row, while the other
 * is told which item types are sold and spent.
 */
#include "game/config/shop/IShop.hpp"

#include <fmt/format.h>

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"

const std::string& IShop::ProductID() const {
    // Only an id that is not empty is kept; otherwise each call asks again.
    if (productIdCache.empty()) productIdCache = GameIAP::Instance().GetProductId(productNameId);
    return productIdCache;
}
const IAPProduct* IShop::GetProduct() const { return BaseData::Instance().ShopData().productCatalogue.FindByName(productNameId); }

std::string IShop::GetTextIAP() const {
    return GameIAP::Instance().GetLocalizePriceString(ProductID(), fmt::format("{}", priceValue));
}
std::string IShop::Title() const {
    return titleKey.find('/') == titleKey.npos ? GameLocalize::GetTextTab(titleKey, "shop") : GameLocalize::GetText(titleKey);
}
std::string IShop::Decription() const { return GameLocalize::GetTextTab(decriptionKey, "shop"); }
const Sprite* IShop::GetIcon() const { return BaseData::Instance().GetSpriteAtlas("Shop", icon); }

static bool HasBought() { return !PlayerSave().ShopRoamingData().productIdsPurchase.empty(); }
bool IShop::IsFirtExtra() const { return !HasBought() && !itemRewardFirstExtras.empty(); }
std::string IShop::GetExtra() const {
    // What counts is whether the player has bought any product, not this one. The text shows just
    // the first extra item.
    const BaseItems& extras = HasBought() ? itemRewardAfterExtras : itemRewardFirstExtras;
    return extras.empty() ? std::string() : fmt::format(" +{}", fmt::group_digits(extras[0]->quantity));
}

int IShop::GetQuantityReward(ItemType itemType, int id) const {
    // The first match counts: amounts of the same item in several rewards are not added up.
    for (const auto& reward : itemRewards)
        if (reward->type == itemType && reward->id == id) return reward->quantity;
    return 0;
}
bool IShop::CanBuyAndShowNotiIAP(const std::string& source) const {
    return DataUtility::CheckCanClaimItemSelect(itemRewards, source);
}

// ---- the sheets

static void ReadOffer(IShop& offer, const CSVRow& row) {
    offer.id = ParseDataToInt(row, "id");
    offer.isAds = ParseDataToBool(row, "is_ads");
    offer.icon = ParseDataToString(row, "icon_name");
    offer.productNameId = ParseDataToString(row, "product");
    offer.priceValue = ParseDataToFloat(row, "price");
    offer.titleKey = ParseDataToString(row, "title_key");
}

void IShop::ParseData(const CSVRow& row) {
    ReadOffer(*this, row);
    decriptionKey = ParseDataToString(row, "decription_key");
    itemRewards.clear();
    AddRewardData(row);
}
// ParseOffers calls this directly for further rows of an offer, so it must neither clear the
// rewards nor touch other fields.
void IShop::AddRewardData(const CSVRow& row) {
    if (auto reward = ::ParseData(row, std::string()); reward->quantity >= 1) itemRewards.push_back(std::move(reward));
}

void IShop::ParseData(const CSVRow& row, ItemType itemReward, ItemType itemSpent) {
    auto amount = [&](const char* column, ItemType type) {
        int quantity = ParseDataToInt(row, column);  // costs may be written as negative numbers
        // Only 0 means that there is nothing. Asking for at least 1 would lose the costs written
        // as negative numbers.
        return quantity == 0 ? BaseItems() : BaseItems{std::make_shared<BaseItem>(quantity, type)};
    };
    ReadOffer(*this, row);
    itemSpents = amount("spent", itemSpent);
    itemRewards.clear();
    AddItemIgnoreNone(itemRewards, ::ParseData(row, "reward", itemReward));
    itemRewardFirstExtras = amount("first_extra", itemReward);
    itemRewardAfterExtras = amount("after_extra", itemReward);
}
