/*
 * Counts shop purchases and takes over the server's season times, working on the fields that the
 * derived class hands out through GetParts.
 */
#include "game/records/modes/SeasonUserData.hpp"

#include "game/server/services/SurvivalConfigData.hpp"

std::vector<int>& SeasonUserData::LimitItemShops() {
    Parts parts = GetParts();
    // Only grows the list, so existing counts survive when offers are added.
    if (parts.purchases.size() < parts.shop.size()) parts.purchases.resize(parts.shop.size());
    return parts.purchases;
}
bool SeasonUserData::CanBuyShopItem(int index) {
    // at() throws if the index belongs to no offer.
    return LimitItemShops().at(size_t(index)) < GetParts().shop.at(size_t(index)).quantityLimit;
}
void SeasonUserData::BuyShopItem(int index) {
    if (!CanBuyShopItem(index)) return;
    LimitItemShops()[size_t(index)]++;
    SaveData(false);
}

void SeasonUserData::SetDataServer(const SurvivalConfigData& config) {
    BaseEventOnlineUserData::SetDataServer(config);
    timeNextSeason = config.GetTimeNextSeason();
    // Comes last, so that the derived class refreshes with the new times in place.
    RefreshData();
}
