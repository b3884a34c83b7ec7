#include "game/records/liveops/CheckInRoamingData.hpp"

#include <algorithm>

#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/saving/ResetTime.hpp"

static constexpr int64_t dayLength = 86400;

CheckInRoamingData::CheckInRoamingData() { timeClaim = GameSetup::Time().StartTimeOfDaySeconds(); }

bool CheckInRoamingData::CanClaim(int day) const {
    return CanShowNoti(day) && numberRewardToDay < ConfigConstants::Instance().LimitRewardDailyLogin;
}

bool CheckInRoamingData::CanShowNoti(int day) const {
    return !claimeds[size_t(day)] && timeClaim + day * dayLength <= GameSetup::Time().NowInSeconds();
}

bool CheckInRoamingData::CanShowNoti() const {
    for (int day = 0; day < int(claimeds.size()); day++)
        if (CanClaim(day)) return true;
    return false;
}

bool CheckInRoamingData::ClaimedAll() const { return std::all_of(claimeds.begin(), claimeds.end(), std::identity()); }

int CheckInRoamingData::ClaimedToday() const {
    return timeDay == GameSetup::Time().EndTimeOfDaySeconds() ? numberRewardToDay : 0;
}

void CheckInRoamingData::Claim(int day) {
    numberRewardToDay++;
    claimeds[size_t(day)] = true;
}

std::vector<int> CheckInRoamingData::ClaimAll() {
    std::vector<int> all;
    for (int day = 0; day < int(claimeds.size()); day++)
        if (CanClaim(day)) {
            Claim(day);
            all.push_back(day);
        }
    return all;
}

void CheckInRoamingData::RefreshData() {
    claimeds.resize(28);
    const TimeManager& time = GameSetup::Time();
    if (!time.IsSyncedTime()) return;
    const int64_t today = time.StartTimeOfDaySeconds(), endOfToday = time.EndTimeOfDaySeconds();
    // If the calendar starts in the future, the clock was fast when it began, or is slow now. It then starts today instead.
    if (timeClaim > today) timeClaimAhead = std::max(timeClaim, timeClaimAhead);
    ResetTime::PullBack(timeDay, endOfToday);
    ResetTime::PullBack(timeClaim, today);
    if (timeDay >= endOfToday) return;
    // The next new day shows which: if days are missing before it, the clock was slow, and the original start is restored.
    // Otherwise the jump would open additional days.
    int64_t start = std::exchange(timeClaimAhead, 0);
    if (start != 0 && start <= today && endOfToday - timeDay > dayLength) timeClaim = start;
    // On its first refresh, restarts a calendar without claims, since it was created before the clock was synced.
    bool isUntouched = timeDay == 0 && std::none_of(claimeds.begin(), claimeds.end(), std::identity());
    numberRewardToDay = 0;
    timeDay = endOfToday;
    if (!isUntouched && !ClaimedAll()) return;
    timeClaim = today;
    claimeds.assign(28, false);
    SaveData(false, false);  // saves the new start, which decides after a restart which days can be claimed
}

void CheckInRoamingData::CheatNextDay() {
    timeDay = 1;
    timeClaim -= dayLength;
}
