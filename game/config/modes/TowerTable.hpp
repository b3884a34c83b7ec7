// Floors, enemies, rewards and shops of the tower. Players can also "purify" the tower: they spend tower keys to get rewards
// for the cleared floors without a battle.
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
    FIELD(BaseItems, itemRewards);  // rewards for winning the floor
    FIELD(BaseItems, itemPurifys);  // what this floor, once cleared, adds to the reward for each tower key

    int CPEnemy() const;  // the power of all enemies together
    void ParseData(const CSVRow& row);
};

// The tower's floors and its two shops: one for everybody, one unlocked floor by floor.
class TowerTable {
public:
    FIELD(std::vector<FloorTowerData>, floors);
    FIELD(ShopTowerItems, shopItems);
    FIELD(ShopTowerItems, shopItemLocks);

    BaseItems GetPurifyReward(int floor) const;       // the reward for one tower key: the sum for all floors up to this one
    BaseItems GetPurifyReward(bool isShowAds) const;  // what the player gets now: for a video if isShowAds, else for all keys
    bool CanClaimPurifyReward() const;

    void ParseData(const CSVRows& rows);
    void ParseDataShop(const CSVRows& rows) { shopItems = ParseDataShopTower(rows); }
    void ParseDataShopLock(const CSVRows& rows) { shopItemLocks = ParseDataShopTower(rows); }
};
