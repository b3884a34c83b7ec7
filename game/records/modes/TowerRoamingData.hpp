#pragma once
#include "game/records/ClaimUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class TowerRoamingData : public RoamingData<TowerRoamingData> {
public:
    KEYED("00", int, floorAvailable);  // floors cleared, so the position of the next one
    KEYED("01", int, numberPurify);    // keys spent on purifying today
    KEYED("02", int64_t, timePurify);  // after it, a new day's count begins
    KEYED("03", std::vector<std::shared_ptr<ClaimUserData>>, shopLockItems);

    void Purify(int number) { numberPurify += number; }
    ClaimUserData& GetShopItemLock(int index);  // whether that row of the shop for climbers was bought
    void BuyItemLock(int index);
    void Repair() override;
    void RefreshData() override;
    void ChestNextDay();  // for tests: tomorrow begins now
};
