#pragma once
#include "game/config/shop/ShopTowerItemData.hpp"
#include "game/core/constants/UnitType.hpp"

struct EnemyFloorData {
    FIELD(UnitType, unitType);
    FIELD(int, quantity);
    FIELD(int, level);

    int GetPower() const;
    void ParseData(const CSVRow& row, const std::string& number);
};

class FloorTowerData {
public:
    FIELD(std::vector<EnemyFloorData>, enemys);
    FIELD(BaseItems, itemRewards);  // for the victory
    FIELD(BaseItems, itemPurifys);  // what the floor adds to each purification

    int CPEnemy() const;  // how strong they are together
    void ParseData(const CSVRow& row);
};

// The tower, floor by floor, and its two shops: one open to all, one for climbers.
class TowerTable {
public:
    FIELD(std::vector<FloorTowerData>, floors);
    FIELD(ShopTowerItems, shopItems);
    FIELD(ShopTowerItems, shopItemLocks);

    BaseItems GetPurifyReward(int floor) const;       // of all floors up to this one, for one key
    BaseItems GetPurifyReward(bool isShowAds) const;  // what the player would get now: for all his keys, or for a video
    bool CanClaimPurifyReward() const;

    void ParseData(const CSVRows& rows);
    void ParseDataShop(const CSVRows& rows) { shopItems = ParseDataShopTower(rows); }
    void ParseDataShopLock(const CSVRows& rows) { shopItemLocks = ParseDataShopTower(rows); }
};
