#include "game/records/saving/ResetTime.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"

bool ResetTime::BeginDay(int64_t& timeReset) { return Begin(timeReset, GameSetup::Time().EndTimeOfDaySeconds()); }
// A week ends with its last day, in the same second, so that one refresh finds both due.
bool ResetTime::BeginWeek(int64_t& timeReset) { return Begin(timeReset, GameSetup::Time().GetEndTimeOfWeekSeconds() - 1); }

bool ResetTime::Begin(int64_t& timeReset, int64_t endOfPeriod) {
    PullBack(timeReset, endOfPeriod);
    if (!GameSetup::Time().IsSyncedTime() || timeReset >= GameSetup::Time().NowInSeconds()) return false;
    timeReset = endOfPeriod;
    return true;
}

void ResetTime::PullBack(int64_t& time, int64_t latest) {
    if (!GameSetup::Time().IsSyncedTime() || time <= latest) return;
    time = latest;
    // Stored at once: otherwise each start would pull it back to the end of that day, and the reset would never be due.
    PlayerSave().SaveData();
}
