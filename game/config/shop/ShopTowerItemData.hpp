#pragma once
#include "game/config/shop/LimitType.hpp"
#include "game/items/BaseItem.hpp"

// An offer in the shop of a game mode, for what the mode pays.
struct ShopTowerItemData {
    FIELD(int, quantitySpent);  // 0: for a video
    FIELD(std::shared_ptr<BaseItem>, itemReward);
    FIELD(LimitType, limitType);
    FIELD(int, quantityLimit);  // in that time
    FIELD(int, floorUnlock);    // tower floors to be cleared first

    void ParseData(const CSVRow& row);
};
using ShopTowerItems = std::vector<ShopTowerItemData>;

ShopTowerItems ParseDataShopTower(const CSVRows& rows);
// For the content check. Modes with seasons give away their first offer each day.
void CheckShopTower(const ShopTowerItems& items, bool hasSeasons, const std::string& where);
