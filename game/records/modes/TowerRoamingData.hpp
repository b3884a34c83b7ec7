// The player's progress in the tower, and its daily counts.
#pragma once
#include "game/records/ClaimUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class TowerRoamingData : public RoamingData<TowerRoamingData> {
public:
    KEYED("00", int, floorAvailable);  // number of cleared floors, which is also the index of the next one
    KEYED("01", int, numberPurify);    // tower keys spent today on purifying, which pays rewards for cleared floors
    KEYED("02", int64_t, timePurify);  // time when numberPurify resets
    KEYED("03", std::vector<std::shared_ptr<ClaimUserData>>, shopLockItems);

    void Purify(int number) { numberPurify += number; }
    ClaimUserData& GetShopItemLock(int index);  // whether the player has bought the offer with this index in the tower's shop
    void BuyItemLock(int index);
    void Repair() override;
    void RefreshData() override;
    void ChestNextDay();  // makes the daily reset due, for tests
};
