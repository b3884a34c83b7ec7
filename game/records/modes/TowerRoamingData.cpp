/*
 * Records purchases in the tower's shop and restarts the daily count of purifying, using ResetTime
 * to decide when a new day has begun.
 */
#include "game/records/modes/TowerRoamingData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"

ClaimUserData& TowerRoamingData::GetShopItemLock(int index) { return GetOrCreate(shopLockItems, &ClaimUserData::id, index); }

void TowerRoamingData::BuyItemLock(int index) {
    GetShopItemLock(index).value = true;
    SaveData(false, false);
}

void TowerRoamingData::Repair() {
    ClampCount(floorAvailable);
    ClampCount(numberPurify);
    ClampTime(timePurify);
}

void TowerRoamingData::RefreshData() {
    if (!ResetTime::BeginDay(timePurify)) return;
    numberPurify = 0;
}

void TowerRoamingData::ChestNextDay() {
    // BeginDay keeps timePurify no later than the end of today, so one day (86400 seconds) less
    // has already passed, and the next RefreshData resets the count.
    timePurify -= 86400;
    SaveData(false, false);
}
