#pragma once
#include "game/config/shop/LimitType.hpp"
#include "game/items/BaseItem.hpp"

// An offer in a game mode's own shop, paid with that mode's currency.
struct ShopTowerItemData {
    FIELD(int, quantitySpent);  // price; 0: the offer costs a video
    FIELD(std::shared_ptr<BaseItem>, itemReward);
    FIELD(LimitType, limitType);
    FIELD(int, quantityLimit);  // purchases allowed in each period of limitType
    FIELD(int, floorUnlock);    // tower floors that must be cleared first

    void ParseData(const CSVRow& row);
};
using ShopTowerItems = std::vector<ShopTowerItemData>;

ShopTowerItems ParseDataShopTower(const CSVRows& rows);
// Called by the content check. With hasSeasons, the first offer must have the price 0 and a daily limit.
void CheckShopTower(const ShopTowerItems& items, bool hasSeasons, const std::string& where);
