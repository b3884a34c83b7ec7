#pragma once
#include "game/records/Flag.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The calendar of daily presents. Each day opens one more present, which stays available until it is claimed.
class CheckInRoamingData : public RoamingData<CheckInRoamingData> {
public:
    KEYED("00", int64_t, timeClaim);               // start of the calendar
    KEYED("01", int64_t, timeDay);                 // end of the day on which the record was last refreshed; 0: never
    KEYED("03", int, numberRewardToDay);           // number of presents claimed today
    KEYED("04", std::vector<Flag>, claimeds, 28);  // whether the present of each day was claimed
    KEYED("05", int64_t, timeClaimAhead);          // the original timeClaim, if the clock was set back before it; else 0

    CheckInRoamingData();
    bool CanClaim(int day) const;     // like CanShowNoti(day), but respects the daily limit of claims
    bool CanShowNoti() const;         // whether there is any day that can be claimed
    bool CanShowNoti(int day) const;  // whether this day has come, and is not claimed yet
    bool ClaimedAll() const;
    int ClaimedToday() const;  // number of presents; correct even before the record's refresh
    void Claim(int day);
    std::vector<int> ClaimAll();  // returns the claimed days
    void RefreshData() override;
    void CheatNextDay();  // moves the calendar on by a day, for tests
};
