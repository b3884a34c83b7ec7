#pragma once
#include "game/records/Flag.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The calendar of daily presents. Each of its days opens a day after the one before, and stays open until it is claimed.
class CheckInRoamingData : public RoamingData<CheckInRoamingData> {
public:
    KEYED("00", int64_t, timeClaim);               // when the calendar began
    KEYED("01", int64_t, timeDay);                 // the end of the last day that was refreshed; 0 before the first
    KEYED("03", int, numberRewardToDay);           // claimed on it
    KEYED("04", std::vector<Flag>, claimeds, 28);  // for each day of the calendar

    CheckInRoamingData();
    bool CanClaim(int day) const;     // as CanShowNoti, within the limit of claims for one day
    bool CanShowNoti() const;         // some day can be claimed
    bool CanShowNoti(int day) const;  // it has come, and was not claimed
    bool ClaimedAll() const;
    void Claim(int day);
    std::vector<int> ClaimAll();  // answers the days that it claimed
    void RefreshData() override;
    void CheatNextDay();  // for tests: tomorrow begins now
};
