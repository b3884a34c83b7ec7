/*
 * Reads the offers of a game mode's own shop in the order of their rows and checks them. The order
 * matters, because the check takes the first offer of a seasonal shop as the free one. It logs
 * each problem and goes on, so one run reports them all.
 */
#include "game/config/shop/ShopTowerItemData.hpp"

#include "engine/core/Log.hpp"

void ShopTowerItemData::ParseData(const CSVRow& row) {
    itemReward = ::ParseData(row, std::string());
    quantitySpent = ParseDataToInt(row, "quantity_spent");
    limitType = ::ParseData<LimitType>(row, "limit_type");
    quantityLimit = ParseDataToInt(row, "quantity_limit");
    floorUnlock = ParseDataToInt(row, "floor_unlock");
}

ShopTowerItems ParseDataShopTower(const CSVRows& rows) {
    ShopTowerItems items;
    for (const CSVRow& row : rows) items.emplace_back().ParseData(row);
    return items;
}

void CheckShopTower(const ShopTowerItems& items, bool hasSeasons, const std::string& where) {
    if (items.empty()) Log::Error("{} is empty", where);
    for (size_t i = 0; i < items.size(); i++) {
        const ShopTowerItemData& item = items[i];
        bool isGift = hasSeasons && i == 0;
        if (item.itemReward->quantity <= 0) Log::Error("{}: offer {} gives nothing", where, i);
        // Catches both mistakes: a first offer with the price 20, and a later one with the price
        // 0. Without seasons, no offer may be free.
        if ((item.quantitySpent <= 0) != isGift) Log::Error("{}: only the first offer of a season's shop is free", where);
        if (hasSeasons && (item.quantityLimit <= 0 || item.limitType != (isGift ? LimitType::Day : LimitType::Season)))
            Log::Error("{}: offer {} needs a limit for its {}", where, i, isGift ? "day" : "season");
    }
}
