/*
 * Works out from two saved times whether a monthly card still runs and whether its daily reward is
 * due. The card's days are counted in steps of 86400 seconds from the purchase, but claims follow
 * the day's end on the game clock.
 */
#include "game/records/shop/MonthlyPackUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

MonthlyPackData& MonthlyPackUserData::LocalData() const {
    return BaseData::Instance().ShopData().GetMonthlyPackData(monthlyType);
}
int MonthlyPackUserData::GetDay() const {  // if the clock was set back after the purchase, returns 0
    return int(std::max<int64_t>(0, GameSetup::Time().NowInSeconds() - timeStart) / 86400);
}
int64_t MonthlyPackUserData::TimeRemain() const {
    // The last day counts in full, hence the + 1: an end day of 29 gives 30 days.
    return timeStart + (int64_t(LocalData().timeLimitDayEnd) + 1) * 86400 - GameSetup::Time().NowInSeconds();
}

// Claim sets timeReward to the end of today, which blocks a second claim until the next day.
bool MonthlyPackUserData::CanClaim() const { return timeReward < GameSetup::Time().EndTimeOfDaySeconds() && GetDay() < 31; }
void MonthlyPackUserData::Claim() {
    if (!CanClaim()) return;
    timeReward = GameSetup::Time().EndTimeOfDaySeconds();
    PlayerSave().ShopRoamingData().SaveData(false, false);
}
void MonthlyPackUserData::CheatNextDay() {
    int64_t day = int64_t(GameSetup::Time().TimeSecondsInDay());
    timeStart -= day;
    timeReward -= day;
}
